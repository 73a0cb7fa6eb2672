using System.Globalization;
using System.Text.RegularExpressions;

namespace Starstack.Tables;

/// <summary>The numbers in the texts of skills, fight gear and artifacts must match their rows.</summary>
static partial class DescriptionRules
{
    /// <summary>How columns write seconds, per cent and other numbers. Attack speed is in ten-thousandths.</summary>
    static readonly int[] Seconds = [1000], Percent = [100], Plain = [1, 10000];

    public static void Check(Inspection look)
    {
        var cats = look.All<cat>().SelectMany(row => row.skill_id.Select(id => (id, row))).ToLookup(pair => pair.id, pair => pair.row);
        var monsters = look.All<monster>().SelectMany(row => row.skill_id.Select(id => (id, row)))
            .ToLookup(pair => pair.id, pair => pair.row);
        look.Each<skill>(row =>
        {
            if (look.Get<language>(row.des_lang_id) is not { } text) return;
            CheckPlaces(look, row, text.chinese);
            // The text may also describe the normal attack of its owner, or of the cat that the owner becomes.
            var others = Buffs(row).Where(effect => effect.buff_type == (int)BuffType.addShapeShifting)
                .Select(effect => look.Get<cat>(effect.buff_value.At(0, 0))).OfType<cat>();
            var own = monsters[row.id].FirstOrDefault();
            var attacks = cats[row.id].Concat(others).Select(owner => owner.normal_atk_id).Append(own?.normal_atk_id ?? 0)
                .Select(look.Get<skill>).OfType<skill>();
            // A monster's text says what share of its health it gains.
            decimal gain = own is not { max_hp: > 0 } ? 0 : Math.Round(100m * SkillAmount.Of(row, 1).From(own.atk, own.ap) / own.max_hp);
            CheckNumbers(look, row, nameof(row.des_lang_id), text,
                [.. attacks.Prepend(row).SelectMany(part => Buffs(part).Prepend<ITable>(part))], gain);
        });
        look.Each<equip_skill>(row =>
        {
            if (look.Get<language>(row.des_langId) is not { } text) return;
            look.Must(row.type == 2 || row.des_variable.At(0) == row.parameter.At(1), row, nameof(row.des_variable),
                $"must be {row.parameter.At(1)}, as in parameter");
            var shown = row.format == (int)FormatType.ratio ? $"{Text(row.des_variable.At(0) / 100m)}%" : $"{row.des_variable.At(0)}";
            CheckNumbers(look, row, nameof(row.des_variable), text,
                row.type == 2 && look.Get<buff>(row.parameter[0]) is { } effect ? [effect] : [row], 0, shown);
        });
        look.Each<artifact>(row =>
        {
            if (look.Get<language>(row.des_langId) is { } text && look.Get<buff>(row.skill_id) is { } effect)
                CheckNumbers(look, row, nameof(row.des_parameter), text, [effect], 0, row.des_parameter);
        });

        IEnumerable<buff> Buffs(skill row)
        {
            var own = row.buff.Concat(row.halo_buff).Concat(row.attribute_buff).Select(look.Get<buff>).OfType<buff>().ToList();
            return own.Concat(own.Where(effect => effect.buff_type == (int)BuffType.addTriggerOtherBuff)
                .Select(effect => look.Get<buff>(effect.buff_value.At(0, 0))).OfType<buff>());
        }
    }

    static void CheckPlaces(Inspection look, skill row, string text)
    {
        foreach (var (place, values) in new[] { ("[21]", 0), ("[22]", 1) })
            look.Must(!text.Contains(place) || row.des_variable.ElementAtOrDefault(values)?.Length == SkillAmount.Steps,
                row, nameof(row.des_variable), $"its text has {place}, which needs a value for each of {SkillAmount.Steps} steps");
        for (int step = 1; step <= SkillAmount.Steps; step++)
        {
            var (amount, told) = (SkillAmount.Of(row, step), SkillTexts.GetdesVariable(row, step, 21));
            look.Must(!text.Contains("[21]") || told == amount.Attack / 100f || told == amount.Magic / 100f || told == amount.Flat,
                row, nameof(row.des_variable), $"says {Text(told)} for step {step}, but the skill does something else");
            look.Must(amount == SkillAmount.Healing(row, step) || !text.Contains("[1]") && !text.Contains("[2]") && !text.Contains("[12]"),
                row, nameof(row.des_lang_id), "[1], [2] and [12] can't show damage that grows with the steps; use [21]");
        }
    }

    /// <summary>Checks that all numbers in a text, in any language, are in one of the rows.</summary>
    static void CheckNumbers(Inspection look, ITable row, string column, language text, ITable[] parts, decimal gain, string shown = "")
    {
        var known = (from part in parts
                     from number in Column.Of(part.GetType())
                     from entry in number.Values(part)
                     where entry.Value is int
                     let times = part is buff { buff_type: (int)BuffType.addPhysicalRebound or (int)BuffType.addMagicRebound }
                         && number.Name == nameof(buff.buff_value)
                         ? 2 : 1 // thorns count twice
                     select (IsTime: number.Name.EndsWith("duration"), Size: times * Math.Abs((decimal)(int)entry.Value))).ToHashSet();
        foreach (var words in new[] { text.chinese, text.T_chinese, text.english })
            foreach (Match number in Number().Matches(words.Replace("{0}", shown)))
            {
                var said = decimal.Parse(number.Groups[1].Value, CultureInfo.InvariantCulture);
                var units = number.Groups[2].Value.Trim() switch { "" => Plain, "%" => Percent, _ => Seconds };
                look.Must(units == Percent && said == gain || units.Any(unit => known.Contains((units == Seconds, said * unit))),
                    row, column, $"says {number.Value}, which isn't among its values: {words}");
            }
    }

    static string Text(IFormattable number) => number.ToString(null, CultureInfo.InvariantCulture);

    // Not the places themselves: [21], {0}.
    [GeneratedRegex(@"(?<![\[{\d.])(\d+(?:\.\d+)?)(?![\]}\d])( ?%| ?秒|[ -]second)?")]
    private static partial Regex Number();
}
