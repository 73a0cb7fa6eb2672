namespace Starstack.Game;

/// <summary>A profile picture to choose from.</summary>
public sealed class HeroIcon : ScreenPart
{
    int id;

    /// <summary>Called when the picture is tapped, if the player owns it.</summary>
    public Action<int>? Chosen;

    protected override void OnCreated() => Press(() =>
    {
        if (!FindGo("icon/nonLock").Active) Chosen?.Invoke(id);
    });

    public void Show(int headId, bool owned, bool current, bool isNew)
    {
        id = headId;
        Find<AvatarCell>("icon").Show(headId);
        SetActive("isSelect", current);
        SetActive("check", current);
        SetActive("icon/nonLock", !owned);
        SetActive("newicon", isNew);
    }
}
