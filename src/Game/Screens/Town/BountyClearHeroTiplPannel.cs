namespace Starstack.Game;

/// <summary>Asks before chosen cats stay at home after all.</summary>
public sealed class BountyClearHeroTiplPannel : BasePannel
{
    protected override void OnCreated()
    {
        Press(["cover", "dialog/leftBtn"], OnClose);
        Press("dialog/rightBtn", () =>
        {
            Town.selectMissionObj.heroPoslist.Clear();
            EventName.UpdataBountyHero.Raise();
            GameUIManager.Close(UIModule.BountyDetailHeroPanel);
            OnClose();
        });
    }
}
