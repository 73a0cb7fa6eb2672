using System.Text;
using Xunit;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Starstack.Tables.Tests;

public sealed class TableTests
{
    static TableSet Load<T>(string? text) where T : class, ITable, new()
    {
        var set = new TableSet(_ => text == null ? null : Encoding.UTF8.GetBytes(text));
        set.Load<T>();
        return set;
    }

    [Fact]
    public void Rows_are_found_by_id_whatever_else_the_file_holds()
    {
        var set = Load<item>("\uFEFF" + """
            {"more":{}, "datas":[
            {"id":5,"more":[1,{}]}, // said aside
            {"quality":"3","id":"7","effect_parameter":[[1,"2"]]}],"version":"7"}
            """);
        Assert.Equal("7", set.Find<item>()!.version);
        Assert.Equal(3, set.Get<item>(7)!.quality);
        Assert.Equal([[1, 2]], set.Get<item>(7)!.effect_parameter);
        Assert.Empty(set.Get<item>(5)!.effect_parameter);
        Assert.Null(set.Get<item>(8));
        Assert.Null(set.Get<cat>(1));
    }

    [Fact]
    public void The_first_of_two_rows_with_the_same_id_counts_and_other_rows_stay_reachable()
    {
        var set = Load<item>("""{"datas":[{"id":1,"type":1},{"id":1,"type":2},{"id":3}]}""");
        Assert.Equal(1, set.Get<item>(1)!.type);
        Assert.NotNull(set.Get<item>(3));
        Assert.Equal(["item 1: two rows have this id; only the first is used"], set.Faults);
    }

    [Fact]
    public void A_missing_or_broken_table_is_reported_by_name_and_the_old_one_stays()
    {
        string? text = """{"datas":[{"id":1}]}""";
        var set = new TableSet(_ => text == null ? null : Encoding.UTF8.GetBytes(text));
        set.Load<LevelInfo>();
        string?[] broken = [null, "", "{", "[]", """{"datas":{}}""", """{"version":1}""", """{"datas":[{"id":"x"}]}""",
            """{"datas":[{"id":99999999999}]}""", """{"datas":[{"id":1}"""];
        foreach (var bad in broken)
        {
            text = bad;
            set.Load<LevelInfo>();
        }
        Assert.Equal(broken.Length, set.Faults.Count);
        Assert.All(set.Faults, fault => Assert.StartsWith("LevelConfig: ", fault));
        Assert.NotNull(set.Get<LevelInfo>(1));
    }

    [Fact]
    public void Look_ups_allocate_nothing()
    {
        var set = Load<item>("""{"datas":[{"id":1}]}""");
        Assert.Equal(0, Memory.AllocatedBy(() => set.Get<item>(1)));
    }

    sealed class Note
    {
        public int b = 1;
        public string? a;
        public Dictionary<int, long> map = [];
    }

    [Fact]
    public void Records_are_written_in_order_with_all_but_ASCII_escaped()
    {
        var note = new Note { a = "<喵&'+😺\n\">", map = { [3] = 1L << 40 } };
        var text = Json.Write(note);
        Assert.Equal("""{"b":1,"a":"<\u55B5&'+\uD83D\uDE3A\n\">","map":{"3":1099511627776}}""", text);
        Assert.Equal(note.a, Json.Read<Note>(text).a);
        Assert.Equal("""{"b":1,"a":null,"map":{}}""", Json.Write(new Note()));
    }

    [Theory]
    [InlineData("""[null,{"map":null},null]""")]
    [InlineData("""{"x":null,"y":{"a":null},"z":null}""")]
    public void Null_entries_are_left_out(string text)
    {
        var notes = text[0] == '[' ? Json.Read<List<Note>>(text) : [.. Json.Read<Dictionary<string, Note>>(text).Values];
        Assert.Empty(Assert.Single(notes).map);
    }
}
