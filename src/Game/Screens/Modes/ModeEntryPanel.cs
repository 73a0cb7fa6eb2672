using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The last stop before a fight of a side mode: what it pays, who goes, and the ticket that it takes. Its template holds a
/// "mode-entry" named "entry".
/// </summary>
public abstract class ModeEntryPanel : BasePannel
{
    /// <summary>Texts of the tags on rewards.</summary>
    protected const int First = 1536, Extra = 4012, Maybe = 2056;

    const int Few = 5, NotEnough = 1011, Tries = 3224;

    static readonly Dictionary<int, string> TagColours = new() { [First] = "tag-red", [Extra] = "tag-green", [Maybe] = "tag-purple" };

    /// <summary>A reward, and the text of its tag; 0 for none.</summary>
    protected readonly record struct Prize(itemInfo Item, int Tag = 0);

    /// <summary>The side mode (<see cref="gameplay_manage"/>) that this leads into.</summary>
    protected abstract int Mode { get; }

    /// <summary>The number of the line-up that fights, from 0.</summary>
    protected virtual int LineUp
    {
        get => HeroQueues.For(Mode);
        set => PlayerPrefsDataManger.Instance.SetModeLineUp(Mode, value);
    }

    /// <summary>The picture at the top of its window.</summary>
    protected virtual string Banner => gameplay_manage.Get(Mode)!.entrance_banner;

    protected override void OnCreated()
    {
        Press("entry/closeBtn", OnClose);
        Press("entry/fightBtn", Fight);
        Find<LineUpView>("entry/lineUps").Chosen += chosen => LineUp = chosen;
        Hear([EventName.ReshCampaignPanel, EventName.SetAddTicks], ShowPrice);
    }

    public override void OnEnable()
    {
        SetSprite("entry/picture", Banner);
        Find<LineUpView>("entry/lineUps").Show(State.fireIDs, LineUp);
        Refresh();
        ShowPrice();
    }

    public override void SwitchLanguages() => Refresh();

    /// <summary>Writes what depends on the level in view.</summary>
    protected abstract void Refresh();

    /// <summary>Says that no tries are left today, and none can be bought.</summary>
    protected virtual string NoneLeft => Text(NotEnough, Text(Tries));

    /// <summary>Enters the level in view.</summary>
    protected abstract void Enter();

    /// <summary>Whether the server has to agree before entering; until then the screen stays.</summary>
    protected virtual bool ServerAgreesFirst => false;

    protected void ShowPrizes(IEnumerable<Prize> prizes)
    {
        Prize[] all = [.. prizes.Where(prize => prize.Item.num > 0)];
        foreach (var (line, shown) in new[]
            { ("entry/prizes/few", all.Length <= Few), ("entry/prizes/many/Viewport/Content", all.Length > Few) })
            FindGo(line).ShowCells<ItemCell, Prize>(shown ? all : [], (cell, prize) =>
            {
                cell.Show(prize.Item.id, prize.Item.num);
                cell.Tag = prize.Tag == 0 ? null : Text(prize.Tag);
                if (TagColours.TryGetValue(prize.Tag, out var colour)) UIUtils.SetSprite(cell.Object.Find("tag")?.Get<Image>(), colour);
            });
        SetActive("entry/prizes/many", all.Length > Few);
    }

    protected void ShowPrice()
    {
        int ticket = gameplay_manage.Get(Mode)!.ticket;
        SetIcon("entry/fightBtn/pay/icon", ticket);
        FindTextMeshPro("entry/fightBtn/pay/text").Color = PriceTag.ColourOf(TowerData.Instance.Tries(Mode) > 0);
        Object.Find("purse")?.Get<Purse>()?.Show(Goods.Gold, Goods.Diamonds, ticket);
    }

    void Fight()
    {
        if (!HeroQueues.HasHeroes(State.fireIDs[LineUp])) return;
        if (TowerData.Instance.Tries(Mode) > 0)
        {
            if (!ServerAgreesFirst)
            {
                EventName.CloseCopyPanel.Raise(false);
                GameUIManager.Close(Screen, UIModule.TowerPanel, UIModule.MaincopyPanelUI);
                HeroQueues.Send(LineUp);
            }
            Enter();
        }
        else if (!TicketOffer.OpenShop(Mode)) GameHelp.ShowTip(NoneLeft);
    }
}
