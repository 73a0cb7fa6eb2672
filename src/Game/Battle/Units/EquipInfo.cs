using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What a piece of gear becomes when it rises a level, and the new lines that it rolls.</summary>
/// <param name="equipInfo">Null for a piece of the highest level.</param>
public sealed record EquipUpLevelInfo(equip? equipInfo, List<int> equipSkills);

/// <summary>A piece of gear in a fight, or another item for a cat. It lies on the shelf, or a unit wears it.</summary>
/// <param name="skills">The lines that it has rolled.</param>
public sealed class EquipInfo(item row, IReadOnlyList<int> skills)
{
    const int LevelLimit = 211;

    readonly List<int> lines = [.. skills];

    public item itemInfo { get; private set; } = row;

    /// <summary>Null for items that can't be worn.</summary>
    public equip? info { get; private set; } = equip.Get(row.id);

    /// <summary>Its lines, oldest first. One that was rolled twice counts twice.</summary>
    public IReadOnlyList<int> equipSkillIds => lines;

    /// <summary>Its place on the shelf; -1 while it has none.</summary>
    public int landId = -1;

    /// <summary>Whether the two can merge into one of the next level.</summary>
    public bool CanMergeWith(EquipInfo other) =>
        this != other && info != null && info == other.info && info.level < sundry.Number(LevelLimit);

    /// <summary>Whether it is useless next to another piece: only the best for an attribute counts, and it has no lines.</summary>
    public bool IsOutdoneBy(EquipInfo other) =>
        lines.Count == 0 && info != null && other.info is { } better && better.props.At(0) == info.props.At(0) && better.level > info.level;

    /// <summary>Absorbs a piece of the same kind and level: rises a level, keeps the lines of both, and gains new ones.</summary>
    public void Merge(EquipInfo like)
    {
        lines.AddRange(like.lines);
        if (info == null || UpEquipLevel(info.group, info.level) is not { equipInfo: { } next } risen) return;
        (info, itemInfo) = (next, item.Get(next.id) ?? itemInfo);
        lines.AddRange(risen.equipSkills);
    }

    /// <summary>The next level of a family.</summary>
    public static EquipUpLevelInfo UpEquipLevel(int group, int level)
    {
        var next = equip.All.FirstOrDefault(row => row.group == group && row.level == level + 1);
        return new(next, next == null ? [] : SkillHelp.RollEquipSkill(next.id));
    }
}
