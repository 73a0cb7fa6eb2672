using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A page of the summons: doors of one kind, and the two buttons that draw from the one in the middle.</summary>
public class DoorPage : ScreenPart
{
    const int KnockedToday = 3663, OpenedToday = 3662, EnoughKnocking = 3664, EnoughOpened = 3665;
    const int DiamondsBegin = 3627, NotNow = 7112;

    DrawButton one = null!, ten = null!;

    /// <summary>
    /// The door of the last draw, if that took no diamonds. If the next draw there costs some, players are asked first, as they
    /// may still be tapping quickly.
    /// </summary>
    recruit_type? cheapBefore;

    public DoorCarousel Carousel { get; private set; } = null!;

    public recruit_type Door => Carousel.Door;

    /// <summary>The state of the door in the middle, as the server last sent it.</summary>
    protected RecruitInfo DoorInfo => Player.GetRecruit(Door.id);

    bool IsForHeroes => Door.type_group == Draws.Heroes;

    protected override void OnCreated()
    {
        Carousel = Object.GetInChildren<DoorCarousel>()!;
        (one, ten) = (Find<DrawButton>("oneNumBtn"), Find<DrawButton>("tenNumBtn"));
        Press("oneNumBtn", () => Draw(several: false));
        Press("tenNumBtn", () => Draw(several: true));
    }

    /// <summary>Whether a door is worth a visit: something is free there, or there are tickets for ten.</summary>
    static bool IsWorthIt(recruit_type door) => Draws.Opening(door) is { } opening && GameHelp.IsOpenFunctionPanelConfig(opening)
        && Player.lotteryDatas.TryGetValue(door.id, out var told)
        && Draws.DeservesBadge(door, told, GameHelp.GetPropNum(door.one_item.At(0, 0)));

    public static void ShowBadges()
    {
        foreach (var (path, kind) in ((string, int)[])[(RedConfig.HeroRecruitmentRedPath, Draws.Heroes),
            (RedConfig.ArtifactRecruitmentRedPath, Draws.Treasures)])
            RedDotManager.instance.Set(path, recruit_type.All.Count(door => door.type_group == kind && IsWorthIt(door)));
    }

    public virtual void Refresh()
    {
        one.Show(Door);
        ten.Show(Door);
        SetText("txtLimitTip", $"{Text(IsForHeroes ? KnockedToday : OpenedToday)} {DoorInfo.daily_draw_times}/{Door.limit_day}");
        foreach (var card in Carousel.Cards) card.RedDot = IsWorthIt(card.Door);
    }

    /// <summary>Asks for one draw or ten, or says what is in the way. The cards come with the answer.</summary>
    public void Draw(bool several) => GameHelp.OpenFunctionPanelConfig(Draws.Opening(Door) ?? 0, () =>
    {
        if (Answers.Awaits<RecruitDrawInfo>()) return;
        var (by, price) = Draws.Price(Door, DoorInfo, several, GameHelp.GetPropNum(Door.one_item.At(0, 0)));
        if (price != null && !GameHelp.CanAfford(price))
        {
            // For ten it is worth showing where to get more.
            if (several) GameHelp.OpenPropWherePanel(price.id);
            else GameHelp.ShowTip(Obstacle.Lack(price.id));
        }
        else if (HasRoom(several))
        {
            if (by == DrawPayment.Currency && cheapBefore == Door) OfferToPay(price!.num, several);
            else Ask(by, several);
        }
    });

    protected void Ask(DrawPayment by, bool several)
    {
        cheapBefore = by == DrawPayment.Currency ? null : Door;
        Net.SendRecruitDraw(Door.id, by, several);
    }

    void OfferToPay(int price, bool several)
    {
        var draw = DrawButton.Word(Door, several);
        GameUIManager.Open(UIModule.CommonTipBoxPanel,
            new CommonTipBoxData(draw, Text(DiamondsBegin, draw, price), draw, Text(NotNow), () =>
            {
                GameUIManager.Close(UIModule.CommonTipBoxPanel);
                Ask(DrawPayment.Currency, several);
            }));
    }

    /// <summary>Whether today's limit allows more. If not, says so.</summary>
    protected bool HasRoom(bool several)
    {
        if (Draws.HasRoom(Door, DoorInfo, several)) return true;
        GameHelp.ShowTip(IsForHeroes ? EnoughKnocking : EnoughOpened);
        return false;
    }
}
