using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A cat of the walk with its stars. A tap asks for one more; until that is shown, further taps are ignored.</summary>
public sealed class HeroTemplate : ScreenPart
{
    const double Growth = 0.1; // seconds
    const float Grown = 1.1f;

    /// <summary>The most stars that the cat can have.</summary>
    int top;
    int shown;
    bool isStarUp;

    /// <summary>Raised when the cell is tapped.</summary>
    public event Action<HeroTemplate>? Tapped;

    public HeroPositionsInfo? Hero { get; private set; }

    public bool IsFull => Hero == null || Hero.star >= top;

    protected override void OnCreated() => Press(() =>
    {
        if (isStarUp || Hero == null) return;
        isStarUp = true;
        Object.Stage.Tweens.Sequence(Object).Append(Object.ScaleTo(Grown, Growth)).Append(Object.ScaleTo(1, Growth)).RealTime();
        Tapped?.Invoke(this);
    });

    public void InitShow(HeroPositionsInfo? hero, int starMax)
    {
        (Hero, top) = (hero, starMax);
        Object.Active = hero != null;
        Find<HeroCell>("hero").Show(hero?.id ?? 0);
        ShowStars();
    }

    /// <summary>Shows the new star if this is the cat that got it.</summary>
    public void RefreshStar()
    {
        if (Hero == null || Hero.star == shown) return;
        GameSound.PlaySound(SoundIds.Coin);
        ShowStars();
        var badge = FindGo("stars");
        badge.KillTweens();
        badge.LocalScale = new(2);
        badge.ScaleTo(1, 0.3).Ease(Ease.OutBack).RealTime();
    }

    /// <summary>Takes taps again.</summary>
    public void Unlock() => isStarUp = false;

    void ShowStars()
    {
        isStarUp = false;
        shown = Hero?.star ?? 0;
        if (shown > 0) SetSprite("stars", $"star-badge-{shown}");
        SetActive("top", IsFull);
    }
}
