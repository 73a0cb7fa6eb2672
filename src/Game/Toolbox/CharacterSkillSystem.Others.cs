namespace Starstack.Game;

/// <summary>What the game itself doesn't ask, for whoever adds to it.</summary>
public sealed partial class CharacterSkillSystem
{
    /// <summary>Begins a use of a skill that has its targets.</summary>
    public void DeploySkill(SkillData data) => owner.charSkillManager.GenerateSkill(data);

    /// <summary>Whether a skill goes for somebody whom others wouldn't choose: the farthest, or a partner.</summary>
    public static bool IsFilterType(SkillTargetCondition condition) => condition is SkillTargetCondition.FarthestArea or SkillTargetCondition.Link;

    /// <summary>Whether a unit wears no more than so many layers of a buff.</summary>
    public static bool CheckBuffLayer(Entity? target, int buffId, int layerCount) => target?.entityInfo.buffProInfo.CheckBuffLayer(buffId, layerCount) == true;
}
