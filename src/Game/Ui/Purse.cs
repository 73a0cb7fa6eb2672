using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What the player has of three things, above a window, with a way to more of each: the word "purse" of the templates.</summary>
public sealed class Purse : ScreenPart
{
    public int[] goods = [Goods.Gold, Goods.Diamonds, Goods.Stamina];

    /// <summary>How much there is of each. A screen that spends before the server answers replaces this, to show what is left.</summary>
    public Func<int, int> Owned { get; set; } = GameHelp.GetPropNum;

    /// <summary>Called when the player wants more of something.</summary>
    public Action<int> More { get; set; } = GetMore;

    protected override void OnCreated()
    {
        foreach (int slot in Enumerable.Range(0, goods.Length)) Press($"slot{slot}", () => More(goods[slot]));
        Hear([EventName.CoinChange, EventName.DiamondChange, EventName.MainEnergUpdateUI, EventName.PropChange, EventName.RoleInfoChange,
            EventName.SetAddTicks, EventName.BuildingNumAdd], Refresh);
        Hear(EventName.ReshEnergText, ShowCountdown);
    }

    protected override void OnShown()
    {
        Refresh();
        ShowCountdown();
    }

    public void Show(params int[] goods)
    {
        this.goods = goods;
        Refresh();
    }

    void Refresh()
    {
        for (int i = 0; i < goods.Length; i++)
        {
            SetIcon($"slot{i}/icon", goods[i]);
            var owned = Owned(goods[i]).ToFormattedString();
            SetText($"slot{i}/text", goods[i] == Goods.Stamina ? $"{owned}/{StaminaSystem.Instance.maxEnerg}"
                : ModeOf(goods[i]) is { } mode ? $"{owned}/{mode.ticket_limit}"
                : owned);
        }
    }

    /// <summary>Shows the time until the next point of stamina.</summary>
    void ShowCountdown()
    {
        int at = Array.IndexOf(goods, Goods.Stamina), seconds = StaminaSystem.Instance.waitTime;
        SetText("time", at < 0 || seconds <= 0 ? "" : $"{seconds / 60:D2}:{seconds % 60:D2}");
    }

    /// <summary>The side mode that takes something as its ticket.</summary>
    static gameplay_manage? ModeOf(int id) => gameplay_manage.All.FirstOrDefault(mode => mode.ticket == id);

    public static void GetMore(int id)
    {
        if (id == Goods.Stamina) GameUIManager.Open(UIModule.EnergUI);
        else if (ModeOf(id) is { } mode) TicketOffer.Ask(mode.id);
        else GameHelp.OpenPropWherePanel(id);
    }
}
