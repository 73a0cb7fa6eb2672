using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The cat gods: blessing points raise them, and their blessings help all the player's cats.</summary>
public sealed class TempleMainPanel : BasePannel
{
    protected override void OnCreated()
    {
        Press("closeBtn", OnClose);
        Press("points", () => GameUIManager.Open(UIModule.TempleTaskPanel));
        Press("getWishBtn", () => GameHelp.GoThere(ui_jump.Get(Openings.Trials)!));
        Press("reSetWishBtn", () => Net.SendResetTemple());
        Hear(EventName.TempleBlessChange, Refresh);
        Hear(EventName.RequestRefused, Refresh);
    }

    public override void OnEnable()
    {
        Find<Purse>("purse").Show(Goods.Gold, Goods.Diamonds, gameplay_manage.Get(Openings.Trials)!.ticket);
        Refresh();
    }

    public override void OnDisable()
    {
        Town.CalRedBuildPoint();
        EventName.TempleCatLvChange.Raise();
    }

    public override void SwitchLanguages() => Refresh();

    void Refresh()
    {
        SetText("points/text", $"{Player.blessAllCount}");
        FindGo("all")
            .ShowCells<TempleCatItem, temple_catgod>(temple_catgod.All, (item, god) => item.UpdateUI(god, Player.GetTempleCatLv(god.id)));
    }
}
