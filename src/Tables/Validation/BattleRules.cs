namespace Starstack.Tables;

/// <summary>Skills, buffs, areas and monsters. Fights read their lists by position, so lengths matter.</summary>
static class BattleRules
{
    /// <summary>The skill that finishes weak targets.</summary>
    public const int Execution = 204421;

    /// <summary>The <see cref="skill.target_condition"/> for the linked partner.</summary>
    public const int Linked = 7;

    /// <summary>The area in which a unit looks for a tile when its own is taken.</summary>
    const int FreeTiles = 303;

    /// <summary>On the walk's side-scrolling map, an area of more cells counts as the whole map.</summary>
    const int MostCells = 45;

    public static void Check(Inspection look)
    {
        CheckSkills(look);
        look.Each<buff>(row => CheckBuff(look, row));
        CheckAreas(look);
        look.Each<monster>(row =>
        {
            look.Must(row.type != monster.Boss || row.hp_number > 0, row, nameof(row.hp_number), "a boss needs at least one health bar");
            Once(nameof(row.star_multiple), row.star_multiple);
            Once(nameof(row.star_speed_add), row.star_speed_add);

            void Once(string column, float[][] stars) =>
                look.Must(stars.DistinctBy(pair => (int)pair[0]).Count() == stars.Length, row, column, "lists a star twice");
        });
    }

    static void CheckAreas(Inspection look)
    {
        var near = NormalAttacks(look).SelectMany(id => look.Get<skill>(id)?.atk_range ?? []).Append(FreeTiles).ToHashSet();
        look.Each<AttackStyle>(row =>
        {
            look.Must(row.dir is 0 or 2 or 3, row, nameof(row.dir),
                "must be 2 if drawn for a unit facing up, 3 if facing right, or 0 if it never turns");
            if (row.isFullScreen == 1) return;
            look.Must(row.gridList.Length > 0, row, nameof(row.gridList), "empty");
            look.Must(row.gridList.Length <= MostCells || !near.Contains(row.id),
                row, nameof(row.gridList),
                $"must have at most {MostCells} cells: on the side-scrolling map, a larger area is the whole map");
            if (!Cell.TryParse(row.rolePos, out var unit) || !row.gridList.All(text => Cell.TryParse(text, out _)))
            {
                look.Fault(row, nameof(row.gridList), "cells here and in rolePos must be written \"row_column\"");
                return;
            }
            var far = row.gridList.Select(Cell.Parse)
                .Select(cell => Math.Pow(cell.Row - unit.Row, 2) + Math.Pow(cell.Column - unit.Column, 2));
            look.Must(far.SequenceEqual(far.Order()),
                row, nameof(row.gridList), "must list the nearest cells first, since summoned or pushed units take the first free one");
        });
    }

    static HashSet<int> NormalAttacks(Inspection look) =>
        [.. look.All<cat>().Select(row => row.normal_atk_id), .. look.All<monster>().Select(row => row.normal_atk_id)];

    static void CheckSkills(Inspection look)
    {
        var attacks = NormalAttacks(look);
        var big = look.All<cat>().SelectMany(row => row.skill_id.Take(1))
            .Concat(look.All<monster>().SelectMany(row => row.skill_id)).ToHashSet();
        look.Each<skill>(row =>
        {
            ByStep(nameof(row.atk_range), row.atk_range);
            ByStep(nameof(row.target_numbers), row.target_numbers);
            ByStep(nameof(row.damage_range), row.damage_range);
            ByStep(nameof(row.damage_numbers), row.damage_numbers);
            ByStep(nameof(row.penetrate_numbers), row.penetrate_numbers);
            ByStep(nameof(row.target_skip), row.target_skip);
            ByStep(nameof(row.skill_duration), row.skill_duration);
            look.Must(row.skill_duration.All(time => time == 0) || row is { function_type: 2, target_condition: Linked },
                row, nameof(row.skill_duration), "must be 0 unless the skill heals over a link (target_condition 7)");
            ByStep(nameof(row.skill_times), row.skill_times);

            if (!attacks.Contains(row.id) && !big.Contains(row.id)) return;
            look.Must(row.skill_type == (big.Contains(row.id) ? 2 : 1), row, nameof(row.skill_type),
                "must be 1 for a normal attack, 2 for a big skill");
            look.Must(row.function_type > 0, row, nameof(row.function_type), "must be above 0, or the skill does nothing");
            if (row.function_type > 1 && row is not { function_type: 2, target_condition: Linked })
            {
                const string Why = "must be 0 for a skill that helps, unless it heals over a link (target_condition 7)";
                look.Must(row.target_condition == 0, row, nameof(row.target_condition), Why);
                look.Must(row.target_numbers.All(number => number == 0), row, nameof(row.target_numbers), Why);
            }
            look.Must(row.damage_value.Length == 3, row, nameof(row.damage_value), "needs three pairs");
            look.Must(row.atk_value.Length > 0 && row.ap_value.Length > 0 && row.base_value.Length > 0,
                row, nameof(row.atk_value), "must have a value, even if it is 0; so must ap_value and base_value");
            look.Must(!big.Contains(row.id) || row.skill_consume is [1 or 3, > 0],
                row, nameof(row.skill_consume), "must be [1 for mana or 3 for rage, amount above 0]");

            void ByStep<T>(string column, T[] list) => look.Must(list.Length is 0 or 1 or SkillAmount.Steps,
                row, column, $"must have one entry for all steps, or {SkillAmount.Steps}");
        });
    }

    static void CheckBuff(Inspection look, buff row)
    {
        var type = (BuffType)row.buff_type;
        look.Must(Enum.IsDefined(type) && type is not (BuffType.none or BuffType.addAbsoluteDefense or BuffType.addResurrection),
            row, nameof(row.buff_type), $"buffs of type {row.buff_type} do nothing");
        look.Must(row.target_type is not (2 or 3) || row.target_numbers.All(n => n == 0) || row.target_condition == 11,
            row, nameof(row.target_condition), "must be 11 (the most stars) if target_numbers limits how many friends get it");
        bool looksAround = type
            is BuffType.addDamagePercent or BuffType.addSplash or BuffType.addDamageOverflow or BuffType.addSummon or BuffType.addSplit;
        look.Must(looksAround || row.damage_range.Length == 0, row, nameof(row.damage_range),
            $"must be empty, since buffs of type {row.buff_type} go to the skill's targets");
        bool changes = type is BuffType.addPropertyValue or BuffType.addPropertyPercent or BuffType.addPropertyTo;
        look.Must(!changes || row.buff_value is [[var attribute, _], ..] && look.Leads(Link.To<attribute_type>("", attribute)),
            row, nameof(row.buff_value), "must start with [id of an attribute_type, value]");
        look.Must(type is not (BuffType.addVertigo or BuffType.addIce or BuffType.addSilence) || row.duration is [> 0, ..],
            row, nameof(row.duration), "must be above 0, or the stun, freeze or silence never ends");
        bool finishes = type == BuffType.seckill || look.Get<skill>(Execution)?.buff.Contains(row.id) == true;
        look.Must(!finishes || row.condition_supplement_parameter.Length >= 2,
            row, nameof(row.condition_supplement_parameter), "must be [-, share of health at which a target can be finished]");
    }
}
