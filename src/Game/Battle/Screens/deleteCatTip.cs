namespace Starstack.Game;

/// <summary>Asks before a cat with all stars goes home. Closing the question keeps the cat.</summary>
public sealed class deleteCatTip : BasePannel
{
    protected override void OnCreated()
    {
        Press("bg/sureButton", () =>
        {
            GameCatManager.instance.OnRecycleCat();
            OnClose();
        });
        Press(["bg/disButton", "bg/closeBtn"], OnClose);
        FindToggle("bg/Toggle").Changed.Add(on => SetUpManger.instance.isQuietToday = on);
    }

    public override void OnEnable() => FindToggle("bg/Toggle").IsOn = SetUpManger.instance.isQuietToday;

    public override void OnDisable() => GameCatManager.instance.DisRecycleCat();
}
