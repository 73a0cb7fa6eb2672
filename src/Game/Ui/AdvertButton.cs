using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// Sits in a button that an advert pays for. Players with the card against adverts see a gift in place of
/// <see cref="picture"/>, and read that it is free.
/// </summary>
public sealed class AdvertButton : Component
{
    const int WatchIt = 1513, Free = 3612;

    public Image? picture;

    /// <summary>The button's text without that card.</summary>
    int watch;

    /// <summary>The text for buttons that get theirs from code.</summary>
    public static string Word => Text(IsFree ? Free : WatchIt);

    static bool IsFree => SetUpManger.instance.isFreeAd;

    Phrase? Phrase => Object.GetInChildren<Phrase>();

    protected override void OnCreated() => watch = Phrase?.Id ?? 0;

    protected override void OnShown()
    {
        if (picture != null) UIUtils.SetSprite(picture, IsFree ? "icons/gift" : "advert");
        if (Phrase is { } phrase) phrase.Id = IsFree ? Free : watch;
    }
}
