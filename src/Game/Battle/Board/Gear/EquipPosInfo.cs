namespace Starstack.Game;

/// <summary>One of the three places for gear on a unit. -1 where there is nothing.</summary>
public sealed class EquipPosInfo
{
    /// <summary>The piece's own number, and its row.</summary>
    public int equipId = -1, equipResId = -1;

    /// <summary>Which place it is, from 1.</summary>
    public int posIndex;

    public List<int> equipSkillIds = [];
}
