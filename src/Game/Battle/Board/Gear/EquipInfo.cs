using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What a piece of gear on the board becomes, and the line that it rolls on the way.</summary>
/// <param name="equipInfo">Nothing for a piece of the highest level.</param>
public sealed record EquipUpLevelInfo(equip? equipInfo, List<int> equipSkills);

/// <summary>Gear on the board.</summary>
public static class EquipInfo
{
    /// <summary>The next level of a family.</summary>
    public static EquipUpLevelInfo UpEquipLevel(int group, int level)
    {
        var next = equip.All.FirstOrDefault(row => row.group == group && row.level == level + 1);
        return new(next, next == null ? [] : SkillHelp.RollEquipSkill(next.id));
    }
}
