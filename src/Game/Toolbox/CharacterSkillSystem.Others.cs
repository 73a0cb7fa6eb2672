namespace Starstack.Game;

/// <summary>Unused by the game itself; for code that extends it.</summary>
public sealed partial class CharacterSkillSystem
{
    /// <summary>Uses a skill that already has its targets.</summary>
    public void DeploySkill(SkillData data) => owner.charSkillManager.GenerateSkill(data);

    /// <summary>Whether a skill dashes at the farthest foe, or heals over a link.</summary>
    public static bool IsFilterType(SkillTargetCondition condition) =>
        condition is SkillTargetCondition.FarthestArea or SkillTargetCondition.Link;

    /// <summary>Whether a unit has at most this many layers of a buff.</summary>
    public static bool CheckBuffLayer(Entity? target, int buffId, int layerCount) =>
        target?.entityInfo.buffProInfo.CheckBuffLayer(buffId, layerCount) == true;
}
