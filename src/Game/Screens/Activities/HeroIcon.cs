namespace Starstack.Game;

/// <summary>A picture that a player can have of himself.</summary>
public sealed class HeroIcon : ScreenPart
{
    int id;

    /// <summary>Hears a tap on one that the player has.</summary>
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
