using System.Numerics;
using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class NoticeTests : IDisposable
{
    readonly GameStage game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("<p>Hello</p><p><br></p><p>World</p>", "\nHello\n\n\nWorld")]
    [InlineData("<p class=\"ql-align-center\"><strong>Hi</strong></p>", "<align=center>\n<b>Hi</b></align>")]
    [InlineData("<p class=\"ql-align-right ql-size-huge\">a</p>", "<align=right><size=44>\na</size></align>")]
    [InlineData("<span style=\"color: rgb(230, 0, 0); text-align: left\">a</span>", "<align=left><color=#E60000>a</color></align>")]
    [InlineData("<span style=\"color: rgb(99999999999, 0, 0)\">a</span>", "a")]
    [InlineData("<h1 style='font-size: 30px'>a</h1>", "<size=60>\na</size>")]
    [InlineData("<a href=\"https://a.b/?c=1&amp;d=2\"><em>a</em></a>",
        "<color=blue><u><link=https://a.b/?c=1&d=2><i>a</i></link></u></color>")]
    [InlineData("<a href=https://a.b/>a</a>", "<color=blue><u><link=https://a.b/>a</link></u></color>")]
    [InlineData("<head><title>no</title></head>5&nbsp;&gt;&nbsp;3, </p>plain", "5 > 3, plain")]
    [InlineData("<video controls>a <strong>b", "a <b>b</b>")]
    public void Web_pages_become_rich_text(string html, string text) => Assert.Equal(text, Html2RichText.Convert(html));

    static void Answer(string title, string content) => ServerRequest.instance.NoticInfo(new HttpAnswer(
        Json.Write(new { err_code = 0, data = new { list = new[] { new { title, content } } } }), null, new Dictionary<string, string>()));

    static NoticePanel? Board => GameUIManager.Get<NoticePanel>() is { isEnable: true } open ? open : null;

    [Fact]
    public void A_notice_pops_up_once_a_run_and_can_be_put_off_for_the_day()
    {
        Answer("News", "<p>one</p><p>two</p>");
        game.Run(1.1);
        var node = Board!.pannelNode;
        Assert.Equal("one\ntwo", node.TextAt("parents/txtContentList/Viewport/Content/txtContent"));
        game.Tap(node.Find("parents/btnSelect")!);
        // Pressing again while it closes doesn't keep it open.
        for (int i = 0; i < 2; i++)
        {
            TapBeside();
            game.Run(0.17);
        }
        Assert.Null(Board);
        Assert.Equal(1, PlayerPrefsUtils.GetIntPlayerPrefs("IsShowNotice"));
        Answer("More", "<p>three</p>");
        Assert.Null(Board);
        Assert.Equal("More", ServerRequest.instance.noticeinfo!.title);

        // The next day the choice is forgotten.
        game.Stage.Clock.Miss(86400);
        Answer("More", "<p>three</p>");
        Assert.Equal(0, PlayerPrefsUtils.GetIntPlayerPrefs("IsShowNotice"));
    }

    [Theory]
    [InlineData("""{"err_code":1}""")]
    [InlineData("""{"err_code":0,"data":{"list":[]}}""")]
    [InlineData("""{"err_code":0,"data":null}""")]
    [InlineData("<html>")]
    [InlineData(null)]
    public void The_notice_board_stays_closed_without_a_notice(string? text)
    {
        ServerRequest.instance.NoticInfo(new HttpAnswer(text, null, new Dictionary<string, string>()));
        Assert.Null(Board);
    }

    void TapBeside()
    {
        game.Stage.Input.Press(new Vector2(540, 60));
        game.Run(0.05);
        game.Stage.Input.Release(new Vector2(540, 60));
        game.Run(0.05);
    }
}
