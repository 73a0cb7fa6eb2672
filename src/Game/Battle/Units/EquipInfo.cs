using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What a piece of gear on the board becomes, and the line that it rolls on the way.</summary>
/// <param name="equipInfo">Nothing for a piece of the highest level.</param>
public sealed record EquipUpLevelInfo(equip? equipInfo, List<int> equipSkills);

/// <summary>A piece of gear of the fight, or something else that a cat is given. It lies on the shelf, or somebody wears it.</summary>
/// <param name="skills">The lines that it has rolled.</param>
public sealed class EquipInfo(item row, IReadOnlyList<int> skills)
{
    const int LevelLimit = 211;

    readonly List<int> lines = [.. skills];

    public item itemInfo { get; private set; } = row;

    /// <summary>Nothing for what nobody wears.</summary>
    public equip? info { get; private set; } = equip.Get(row.id);

    /// <summary>Its lines in the order of their coming. One that has come twice counts twice.</summary>
    public IReadOnlyList<int> equipSkillIds => lines;

    /// <summary>Its place on the shelf; -1 while it has none.</summary>
    public int landId = -1;

    /// <summary>Whether two can become one of the next level.</summary>
    public bool IsLike(EquipInfo other) => this != other && info != null && info == other.info && info.level < sundry.Number(LevelLimit);

    /// <summary>Whether it would do nothing beside another one: of those that raise the same attribute the best counts, and it has no line that would.</summary>
    public bool IsOutdoneBy(EquipInfo other) => lines.Count == 0 && info != null && other.info is { } better && better.props.At(0) == info.props.At(0) && better.level > info.level;

    /// <summary>Takes up its like: it rises a level, and has the lines of both beside the new one.</summary>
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
