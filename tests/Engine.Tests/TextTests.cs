using System.Numerics;
using Xunit;

namespace Starstack.Engine.Tests;

public sealed class TextTests : IDisposable
{
    readonly Stage stage = new();
    readonly Label label;

    public TextTests()
    {
        stage.Log.Output = null;
        label = new SceneObject("label").Add<Label>();
        label.Size = 40;
        label.Box.Size = new Vector2(400, 200);
    }

    public void Dispose() => stage.Dispose();

    string Shown(string text)
    {
        var items = new List<TextItem>();
        RichText.Read(text, 40, items, []);
        return string.Concat(items.Select(i => i.Sprite == null ? char.ConvertFromUtf32(i.Rune) : "*"));
    }

    [Theory]
    [InlineData("<color=#ff0000>a</color>b", "ab")]
    [InlineData("<color=\"red\"><size=50%>a", "a")]
    [InlineData("<color=>a</color></b>", "a")]
    [InlineData("a < b, <3, <unknown>", "a < b, <3, <unknown>")]
    [InlineData("<link=here>go</link><br>on", "go\non")]
    [InlineData("<a href=https://a.b/c?d=e>go</a>, <a b>", "go, <a b>")]
    [InlineData("<a href=a b>gap</a>, <a href=>none</a>, <a href=c>no end", "<a href=a b>gap</a>, <a href=>none</a>, <a href=c>no end")]
    [InlineData("i <b and <b>c", "i <b and c")]
    [InlineData("<sprite name=diamond>7", "*7")]
    [InlineData("a<", "a<")]
    public void Tags_never_show_and_all_else_does(string text, string shown) => Assert.Equal(shown, Shown(text));

    [Fact]
    public void Tags_nest_and_reach_to_the_end_when_left_open()
    {
        var items = new List<TextItem>();
        RichText.Read("a<color=red>b<size=20><b>c</size>d</color>e<i>f", 40, items, []);
        Assert.Equal([40, 40, 20, 40, 40, 40], items.Select(i => i.Style.Size));
        Assert.Equal([false, true, true, true, false, false], items.Select(i => i.Style.Color != null));
        Assert.True(items[5].Style.Italic);
        // Still open, though what was around it has closed.
        Assert.Equal([false, false, true, true, true, true], items.Select(i => i.Style.Bold));
    }

    [Fact]
    public void Closing_a_tag_restores_the_one_around_it()
    {
        var items = new List<TextItem>();
        RichText.Read("<color=#ff0000>a<color=#0000ff>b</color>c</color>d", 40, items, []);
        Assert.Equal(["red", "blue", "red", "none"],
            items.Select(i => i.Style.Color switch { null => "none", { B: > 0 } => "blue", _ => "red" }));
    }

    /// <summary>Makes the label as wide as a text, whose width depends on the font.</summary>
    void MakeRoomFor(string text)
    {
        label.Text = text;
        label.Box.Size = new Vector2(label.ContentSize.X + 1, 200);
    }

    [Fact]
    public void Chinese_breaks_anywhere_but_before_a_comma_and_English_between_words()
    {
        label.Shrinks = false;
        label.Text = "一二三四五六七八九十，一";
        Assert.Equal(9, Lines().First());
        MakeRoomFor("Fight now, lunch aft");
        label.Text = "Fight now, lunch after the fight";
        Assert.Equal("Fight now, lunch ".Length, Lines().First());
        label.Text = "Donaudampfschifffahrtsgesellschaft";
        Assert.True(Lines().Count() > 1);
    }

    [Theory]
    [InlineData("我从不作弊，我没有大拇指。", "我从不作弊，|我没有大拇指。")]
    [InlineData("先吃，再去打架打赢了回来睡觉", "先吃，再去打架打赢|了回来睡觉")]
    [InlineData("吃了午饭睡觉，打赢了再吃完晚饭睡觉", "吃了午饭睡觉，打赢|了再吃完晚饭睡觉")]
    [InlineData("伤害的 30% 变成生命持续四秒", "伤害的 30% |变成生命持续四秒")]
    [InlineData("一箭穿过 3 个敌人再后跳两格", "一箭穿过 3 个敌人|再后跳两格")]
    public void Chinese_lines_end_at_punctuation_if_half_full_and_no_line_is_added(string text, string lines)
    {
        label.Shrinks = false;
        MakeRoomFor("一二三四五六七八九");
        label.Text = text;
        Assert.Equal(lines.Split('|').Select(line => line.Length), Lines());
    }

    [Fact]
    public void Words_that_belong_together_break_only_when_no_line_can_hold_them()
    {
        label.Shrinks = false;
        MakeRoomFor("Fight now, lunch l");
        label.Text = "Fight now, <nobr>lunch later</nobr>";
        Assert.Equal(["Fight now, ".Length, "lunch later".Length], Lines());
        MakeRoomFor("Breakfast is served, s");
        label.Text = "now <nobr>Breakfast is served, says the cat</nobr>";
        Assert.Equal(["now ".Length, "Breakfast is served, ".Length, "says the cat".Length], Lines());
    }

    [Fact]
    public void Picture_digits_are_found_by_name_or_number()
    {
        var items = new List<TextItem>();
        RichText.Read("<sprite=3><sprite index=25><sprite index=\"44\"><sprite name=\"3\"><sprite=power-plain-k>", 40, items, []);
        Assert.Equal(["power-gain-3", "power-loss-minus", "power-plain-b", "3", "power-plain-k"], items.Select(i => i.Sprite!.Name));
    }

    [Fact]
    public void A_missing_Chinese_font_is_logged()
    {
        var said = new List<string>();
        stage.Log.Written += (text, _, _) => said.Add(text);
        Assert.NotNull(new Typeface("none", []).Of('喵').Face);
        Assert.Contains("font", Assert.Single(said));
    }

    /// <summary>The number of characters on each line.</summary>
    IEnumerable<int> Lines() => Enumerable.Range(0, label.Count).GroupBy(i => label.BoxOf(i).Y).Select(line => line.Count());

    [Fact]
    public void Text_that_does_not_fit_shrinks_into_its_rectangle()
    {
        label.Wraps = false;
        label.Text = "一二三四五六七八九十一二";
        Assert.True(label.ContentSize.X > 400);
        Assert.True(label.BoxOf(label.Count).X <= label.Box.Rect.Right + 1);
    }

    [Fact]
    public void Text_shrinks_before_a_word_breaks()
    {
        label.Box.Size = new Vector2(220, 200);
        label.Text = "Breakthrough Stone";
        Assert.Equal(["Breakthrough ".Length, "Stone".Length], Lines());
    }

    [Fact]
    public void A_link_is_found_only_under_its_own_words()
    {
        label.Wraps = false;
        label.Text = "see <link=page>here</link> please";
        var box = label.BoxOf(5);
        Assert.Equal("page", label.LinkAt(box.Center));
        Assert.Null(label.LinkAt(label.BoxOf(1).Center));
    }

    [Fact]
    public void Underlines_continue_between_words()
    {
        int Quads(string text)
        {
            var list = new DrawList();
            list.Begin(Camera.WholeFrame);
            label.Text = text;
            label.Draw(list);
            return list.Vertices.Length / 4;
        }
        Assert.Equal(Quads("on we go") + 8, Quads("<u>on we go</u>"));
    }

    [Theory]
    [InlineData("1.80k", 10, true)]
    [InlineData("1.80k", 4, false)] // thin outlines leave a gap above the point, but it looks like no colon
    [InlineData("8.", 10, false)]
    [InlineData("a.b", 10, false)]
    public void A_point_between_digits_never_looks_like_a_colon(string text, float outline, bool isTall)
    {
        var list = new DrawList();
        list.Begin(Camera.WholeFrame);
        (label.Text, label.Outline) = (text, outline);
        label.Draw(list);
        // Outlines are drawn first: the second quad is that of the point, and taller if it fills the gap above.
        float[] heights = [.. list.Vertices.Slice(4, 4).ToArray().Select(corner => corner.Position.Y)];
        Assert.Equal(isTall, heights.Max() - heights.Min() > label.Size * 0.6f);
    }

    [Theory]
    [InlineData('，')]
    [InlineData('。')]
    public void Chinese_marks_sit_left_in_simplified_text_and_centred_in_traditional(char mark)
    {
        // How far the mark is from the middle of its square.
        float Aside(bool low)
        {
            Label.LowPunctuation = low;
            var list = new DrawList();
            list.Begin(Camera.WholeFrame);
            label.Text = $"{mark}";
            label.Draw(list);
            return list.Vertices.ToArray().Average(corner => corner.Position.X) - label.BoxOf(0).Center.X;
        }
        Assert.InRange(Aside(low: true), -label.Size * 0.35f, -label.Size * 0.15f);
        Assert.InRange(Aside(low: false), -label.Size * 0.1f, label.Size * 0.1f);
    }

    [Fact]
    public void Changing_and_drawing_text_allocates_nothing()
    {
        var list = new DrawList();
        string[] texts = ["12345", "67890", "<color=red>42</color>"];
        void Work()
        {
            list.Begin(Camera.WholeFrame);
            foreach (var text in texts)
            {
                label.Text = text;
                label.Draw(list);
            }
            list.End();
        }
        Assert.Equal(0, Memory.AllocatedBy(Work));
    }
}
