using Starstack.Engine;
using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class EveryScreenTests
{
    /// <summary>What screens are opened with that can't do without.</summary>
    static readonly Dictionary<ScreenName, object> Data = new()
    {
        [UIModule.CommonTipBoxPanel] = new CommonTipBoxData("Buy?", "Really?", "Yes", "No"),
    };

    public static IEnumerable<TheoryDataRow<string>> Built => UIModule.All.Where(screen => screen.Class != null).Select(screen => new TheoryDataRow<string>(screen.Name));

    /// <summary>Nodes that a class looks for and its template lacks, errors of a screen or of its parts: all of it is logged.</summary>
    [Theory, MemberData(nameof(Built))]
    public void A_screen_opens_and_closes_without_a_complaint(string name)
    {
        using var game = new GameStage();
        ConfigManager.instance.OnInit();
        GameGlobalVar.instance.isRelease = false;
        PlayerManager.instance.SelfPlayer.roleInfo.head_id = Goods.Diamonds;
        var screen = UIModule.Find(name)!;
        GameUIManager.Open(screen, Data.GetValueOrDefault(screen));
        Assert.NotNull(GameUIManager.GetBasePannel(screen));
        game.Run(0.5);
        GameUIManager.Instance.SwichLanguangPanel();
        GameUIManager.Close(screen);
        Assert.Empty(game.Complaints);
    }
}
