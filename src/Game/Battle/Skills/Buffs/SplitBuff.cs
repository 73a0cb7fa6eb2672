namespace Starstack.Game;

/// <summary>Makes monsters come out of its owner.</summary>
public sealed class SplitBuff : OnceBuff
{
    protected override void OnRun()
    {
        bool isSkill = ownerEntity.charSkillSystem.currentUseSkillData?.IsSkill != false;
        SummonAction.RunAction(buffInfo, ownerEntity, ownerEntity.entityInfo.GetFightConfig()?.Look(isSkill).Summons);
    }
}
