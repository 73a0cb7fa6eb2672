using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Finishes off its owner if it has little health left. Skills that swallow do that themselves.</summary>
public sealed class SeckillBuff : OnceBuff
{
    protected override void OnRun()
    {
        var set = ownerEntity.entityInfo.baseAtrribute;
        if (set.IsWeak(buffInfo.condition_supplement_parameter.At(1)) && initiator.charSkillManager.curSkillData?.isSwallowAttak != true)
            Hurt(ownerEntity, (int)set.hp + 1, DamageType.buff);
    }
}
