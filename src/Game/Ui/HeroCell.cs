using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// A hero on the ground of its quality, with as much of level, stars, career and camp as its cell has room for: the words
/// "hero" and "hero-card" of the templates.
/// </summary>
public class HeroCell : QualityCell
{
    const string Badge = "badge";
    static readonly Color Pale = new(1, 1, 1, 0.5f);

    /// <summary>The hero last shown.</summary>
    public cat? Hero { get; private set; }

    /// <summary>Whether the hero is shown as not owned yet: pale and locked.</summary>
    public bool absent;

    /// <summary>A hero's picture.</summary>
    public static string Face(int heroId) => ConstConfig.iconRoot + character_resoure.Get(cat.Get(heroId)?.model ?? 0)?.head_res;

    /// <summary>Shows one of the player's heroes, pale if not owned. Hero 0 leaves the cell empty.</summary>
    public void Show(int heroId)
    {
        var own = Player.Hero(heroId);
        Show(heroId, own?.quality ?? 0, own?.lv ?? 0);
        if (Hero != null) SetAbsent(own == null);
    }

    /// <summary>Shows any player's hero.</summary>
    /// <param name="step">The hero's step of quality; 0 shows the one that it starts with, and no stars.</param>
    /// <param name="level">0 isn't written.</param>
    public void Show(int heroId, int step, int level)
    {
        Hero = cat.Get(heroId);
        Object.Get<ShowPropTipComponent>()?.UpdateUI(heroId);
        var reached = cat_qualup.Get(step);
        ShowGround(Hero == null ? 0 : reached?.quality ?? Hero.quality);
        var face = Hero == null ? null : Face(heroId);
        Picture(Cat, face);
        Picture(Portrait, face);
        Write("name", GameHelp.GetItemName(heroId));
        Write("level", level == 0 ? null : level.ToString());
        ShowStars(reached?.level ?? 0, reached?.block_res);
        Picture(Badge, Hero?.quality_res);
        Show("career", Hero != null);
        Picture("career/icon", cat_career.Get(Hero?.type ?? 0)?.superscript);
        Picture("camp", cat_camp.Get(Hero?.camp ?? 0)?.res);
        SetAbsent(false);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Show("level", Object.Find("level")?.Get<Label>() is { Text.Length: > 0 });
        Show("career", Object.Find("career/icon")?.Get<Image>() is { Sprite: not null });
        if (absent) SetAbsent(true);
    }

    void SetAbsent(bool now)
    {
        absent = now;
        Fade(Object);
        Fade(Object.Find(Cat));
        Fade(Object.Find(Portrait));
        Fade(Object.Find(Badge));
        Show("level/lock", absent);
        if (absent) Show("level", true);
        Show("absent", absent);
        Show("stars", Hero != null && !absent);
    }

    void Fade(SceneObject? part)
    {
        if (part?.Get<Image>() is { } picture) picture.Color = absent ? Pale : Color.White;
    }
}
