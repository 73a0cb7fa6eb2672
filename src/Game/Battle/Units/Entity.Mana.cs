using Starstack.Tables;

namespace Starstack.Game;

/// <summary>How a unit gains and spends mana and rage.</summary>
public abstract partial class Entity
{
    // Rows with the mana and rage that a blow gives the attacker, and the mana that it gives the unit it hits
    const int ManaForBlow = 111, RageForBlow = 112, ManaForWound = 113;

    /// <summary>Gives it the mana and rage for a normal attack, but only once per attack.</summary>
    public void RstoreMp()
    {
        var set = entityInfo.buffProInfo;
        if (set.isAddMp) return;
        set.isAddMp = true;
        AddMp(MathUtils.round((1 + set.addMpRate) * sundry.Number(ManaForBlow)));
        AddRage(MathUtils.round((1 + set.addMpRate) * sundry.Number(RageForBlow)));
    }

    // Negative values are a loss, but never more than it has
    public void AddMp(int value)
    {
        if (value != 0) entityInfo.SetMp(Math.Max(0, entityInfo.baseAtrribute.mp + value));
    }

    public void AddRage(int value) => entityInfo.SetSp(Math.Max(0, entityInfo.baseAtrribute.sp + value));
}
