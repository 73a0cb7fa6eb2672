namespace Starstack.Game;

/// <summary>Asks before the choice of cats is dropped.</summary>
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
