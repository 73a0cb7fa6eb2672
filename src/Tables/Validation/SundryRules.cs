namespace Starstack.Tables;

/// <summary>The table of single values: which of its columns each row must fill, and with what.</summary>
static class SundryRules
{
    static readonly int[] Numbers =
    [
        101, 104, 108, 111, 112, 116, 121, 122, 123, 131, 132, 141, 202, 206, 211, 212, 233, 234, 301, 302, 303, 313, 321,
        322, 327, 331, 335, 343, 346, 347, 350, 351, 352, 356, 401, 402, 403, 404, 412, 501, 601, 603, 606, 612, 613,
        618, 619, 620,
    ];
    // These rows may be missing, but those that exist need their numbers.
    static readonly int[] Optional = [113, 117, 161, 162, 163, 164, 165, 213, 381, 385];
    const int OptionalPair = 119;
    static readonly int[] TwoNumbers = [315, 316, 353, 604];
    const int ThreeNumbers = 422;
    static readonly int[] Pairs = [231, 235, 304, 326, 371, 372, 413, 421, 511, 521, 602, 614, 616, 617, 621];
    static readonly int[] Offsets = [341, 342, 344, 345, 348, 349, 354, 355];
    static readonly int[] Words = [9001, 9002, 9003, 9004, 9005, 9006, 9011, 9012, 9013, 9014, 9015, 9016];

    public static void Check(Inspection look)
    {
        look.Fixed<sundry>([.. Numbers, .. TwoNumbers, ThreeNumbers, .. Pairs, .. Offsets, .. Words]);
        look.Each<sundry>(row =>
        {
            var (id, numbers, lists) = (row.id, row.parameter, row.parameter_3);
            look.Must(numbers.Length >= Needed(id), row, nameof(row.parameter), $"needs {Needed(id)} numbers");
            int entries = Pairs.Contains(id) ? 2 : Offsets.Contains(id) ? 3 : 0;
            look.Must(entries == 0 || lists.Length > 0 && lists.All(list => list.Length == entries),
                row, nameof(row.parameter_3), $"needs lists of {entries} entries");
            look.Must(!Words.Contains(id) || row.parameter_2.Length > 0, row, nameof(row.parameter_2), "empty");
            CheckMeaning(look, row);
        });
    }

    /// <summary>How many numbers a row must have.</summary>
    static int Needed(int id)
    {
        if (id == ThreeNumbers) return 3;
        if (id == OptionalPair || TwoNumbers.Contains(id)) return 2;
        return Numbers.Contains(id) || Optional.Contains(id) ? 1 : 0;
    }

    static void CheckMeaning(Inspection look, sundry row)
    {
        var (numbers, lists) = (row.parameter, row.parameter_3);
        switch (row.id)
        {
            case 104: Must(numbers[0] == 3, "must be 3, as the text about it says"); break;
            case 108 or 121 or 606: Names<item>(numbers); break;
            case 123: Names<equip>(numbers); break;
            case 141 or 202:
                Names<cat>(numbers);
                Must(row.id == 141 || numbers.Length <= 5, "must have at most 5 cats");
                break;
            case 151: look.Follow(row, new Link(nameof(row.parameter_2), LinkKind.Template, null, row.parameter_2)); break;
            case 206: Names<attribute_type>(numbers); break;
            case 231 or 235 or 421 or 511 or 602:
                Names<item>(lists[0][0]);
                Names<language>(lists[0][0]); // the item's name, shown to players who lack it
                break;
            case 313: Names<level>(numbers[0]); break;
            case 315: Names<item>(numbers[0]); break;
            case 316: Must(numbers[0] >= 1 && numbers[1] > numbers[0], "must be [shortest, longest] in seconds"); break;
            case 326: Names<language>(lists[0][0]); break;
            case 327: Must(numbers[0] is 10 or 20 or 30 or 60, "must be 10, 20, 30 or 60, to be shown by the minute"); break;
            case 351: Must(numbers[0] > 0, "must be above 0, since a bar is divided by it"); break;
            case 352: Names<drop_group>(numbers[0]); break;
            case 371:
                Must(lists[0][0] > 0, "must be above 0, since experience is divided by it");
                Names<item>(lists[0][1]);
                break;
            case 372:
                Must(lists.All(rate => rate[0] > 0), "must be above 0, since experience is divided by it");
                Names<item>([.. lists.Select(rate => rate[1])]);
                break;
            case 401: Must(numbers[0] > 0, "must be above 0, since time is divided by it"); break;
            case 501: Names<recharge_goods>(numbers[0]); break;
            case 413 or 521: Names<item>([.. lists.Select(pair => pair[0])]); break;
            case >= 9011 and <= 9016: look.Follow(row, new Link(nameof(row.parameter_2), LinkKind.Sprite, null, row.parameter_2)); break;
        }

        void Must(bool holds, string otherwise) => look.Must(holds, row, "", otherwise);

        void Names<T>(params int[] ids) where T : ITable
        {
            foreach (int id in ids) look.Follow(row, Link.To<T>("", id));
        }
    }
}
