using Starstack.Tables;

namespace Starstack.Game;

/// <summary>How a unit comes to its mana and rage, and spends them.</summary>
public abstract partial class Entity
{
    // Rows of what a blow brings: to who strikes, and to who is struck
    const int ManaForBlow = 111, RageForBlow = 112, ManaForWound = 113;

    /// <summary>Its normal attack lands: it gains what that brings, once for each attack.</summary>
    public void RstoreMp()
    {
        var set = entityInfo.buffProInfo;
        if (set.isAddMp) return;
        set.isAddMp = true;
        AddMp(MathUtils.round((1 + set.addMpRate) * sundry.Number(ManaForBlow)));
        AddRage(MathUtils.round((1 + set.addMpRate) * sundry.Number(RageForBlow)));
    }

    // What it gains, or below 0 loses; nobody loses more than he has
    public void AddMp(int value)
    {
        if (value != 0) entityInfo.SetMp(Math.Max(0, entityInfo.baseAtrribute.mp + value));
    }

    public void AddRage(int value) => entityInfo.SetSp(Math.Max(0, entityInfo.baseAtrribute.sp + value));
}
