using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A screen with seven days and their gifts; the last one is the largest.</summary>
public abstract class GiftDaysPanel : BasePannel
{
    const int DayNumber = 6001;

    readonly GiftCard[] cards = new GiftCard[GiftDays.Count];

    /// <summary>Gifts ready to take: those of the first seven days, later the weekly ones.</summary>
    public static int Waiting =>
        GiftDays.AreOver(Player.sevenloginGetInfo)
            ? GiftDays.Waiting(Player.dailySigninGetInfo) : GiftDays.Waiting(Player.sevenloginGetInfo);

    /// <summary>Opens the gifts of the first seven days or, from the day after those, the weekly ones.</summary>
    public static void Open()
    {
        bool weekly = GiftDays.AreOver(Player.sevenloginGetInfo) && Player.dailySigninGetInfo.logined_day_list.Count > 0;
        GameUIManager.Open(weekly ? UIModule.DailySigninPanel : UIModule.SevenLoginUI);
    }

    /// <summary>
    /// Opens the screen unasked if any gifts can be taken. Before the first victory and during lessons, the badge is enough.
    /// </summary>
    public static void Offer()
    {
        if (Waiting > 0 && !GameHelp.isNewPlayer() && Player.executeGuideId == 0 && GameHelp.IsOpenFunctionPanelConfig(Openings.SignIn))
            Open();
    }

    public static void ShowBadge()
    {
        RedDotManager.instance.Set(RedConfig.qianDaoRedPath, GameHelp.IsOpenFunctionPanelConfig(Openings.SignIn) ? Waiting : 0);
        // The badge's path is below the drawer's ("leftTip"), but its button isn't in the drawer: set the drawer's badge again,
        // without the gifts.
        GameHelp.setLeftRedPoint();
    }

    protected override void OnCreated()
    {
        for (int i = 0; i < cards.Length; i++)
        {
            int day = i + 1;
            cards[i] = Find<GiftCard>($"bg/day{day}");
            cards[i].Wanted = () =>
            {
                Take(day);
                Refresh();
            };
            cards[i].Missed = () => MakeUp(day);
        }
        Press("bgBlack", OnClose);
    }

    public override void OnEnable() => Refresh();
    public override void SwitchLanguages() => Refresh();

    protected virtual void Refresh()
    {
        for (int i = 0; i < cards.Length; i++)
            cards[i].Show(Text(DayNumber, i + 1), Gifts(i + 1).Items(), State(i + 1));
    }

    protected abstract GiftState State(int day);
    protected abstract int[][] Gifts(int day);
    protected abstract void Take(int day);
    protected virtual void MakeUp(int day) { }
}
