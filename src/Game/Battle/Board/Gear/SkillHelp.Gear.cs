using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Texts about the gear on the board, and the lines that it rolls.</summary>
public static partial class SkillHelp
{
    /// <summary>What a piece of gear does: its attribute, then a line for each of its skills.</summary>
    public static string GetWeapenDes(IReadOnlyList<int>? equipSkillIds, equip equipData)
    {
        var text = ShowTextTypeAdd(equipData);
        foreach (int id in equipSkillIds ?? [])
            if (equip_skill.Get(id) is { } row) text += Line(row) + "\n";
        return text;
    }

    static string Line(equip_skill row)
    {
        if (row.des_variable.Length == 0) return row.des;
        return Text(row.des_langId, row.format == (int)FormatType.numerical ? $"{row.des_variable[0]}" : Percent(row.des_variable[0]));
    }

    /// <summary>"Attack +15%". Only four attributes have a name here.</summary>
    static string ShowTextTypeAdd(equip equipData)
    {
        int name = equipData.props.At(0) switch { 1 => 1601, 2 => 1602, 3 => 1603, 5 => 1605, _ => 0 };
        return name == 0 ? "" : $"{Text(name)} +{Percent(equipData.props.At(1))}\n";
    }

    /// <summary>Whether the attribute that a piece raises helps a hero: some only use magic, others never.</summary>
    public static bool IsOfUse(equip piece, cat hero)
    {
        var skills = new[] { hero.normal_atk_id, hero.skill_id.At(0) }.Select(skill.Get).OfType<skill>();
        return (AttributesType)piece.props.At(0) switch
        {
            AttributesType.atk => skills.Any(row => row.atk_value.At(0) > 0),
            AttributesType.ap => skills.Any(row => row.ap_value.At(0) > 0),
            _ => true,
        };
    }

    /// <summary>
    /// A random line of a piece's family; 0 if it has none. Where no cats can be called, lines that bring coins are left out.
    /// </summary>
    public static int GetRandomEquipSkill(int equipId)
    {
        if (equip.Get(equipId) is not { } row || GetEquipPart(row.group) is not { } family) return 0;
        int[] lines = [.. family.skill_list.Where(line =>
            Levels.plan.HasShelf || equip_skill.Get(line)?.type != (int)EntityEquipInfo.LineType.Coins)];
        return lines.Length > 0 ? GameHelp.GetRandomValue(lines) : 0;
    }

    /// <summary>The line that a new piece brings, if its level has one.</summary>
    public static List<int> RollEquipSkill(int equipId) =>
        item.Get(equipId)?.level >= State.triggerEquipSkillLevel && GetRandomEquipSkill(equipId) is > 0 and var line ? [line] : [];

    static equip_part? GetEquipPart(int groupId) => equip_part.All.FirstOrDefault(row => row.group == groupId);

    /// <summary>Whole percent; halves round to even.</summary>
    static string Percent(int tenThousandths) => $"{Math.Round(tenThousandths / 100.0)}%";
}
