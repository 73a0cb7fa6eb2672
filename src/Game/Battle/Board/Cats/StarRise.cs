using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What shows above a cat that has gained a star: the star swells, and a plate tells of a new step of its skill.</summary>
static class StarRise
{
    const double Swell = 0.3, Reading = 0.5;

    /// <summary>How much larger the star gets.</summary>
    const float Swollen = 1.6f;

    /// <summary>From the cat up to the plate.</summary>
    const float Above = 1.35f;

    /// <summary>Shows a star that brings no new step of the skill.</summary>
    public static void UpStepAnimOne(Entity cat) => SwellStar(cat, 0);

    static void SwellStar(Entity cat, double stays)
    {
        if (cat.entityInfo.starGo is { } star) star.ScaleTo(Swollen, Swell).OnDone(() => star.ScaleTo(1, Swell).After(stays));
    }

    /// <summary>Shows that the skill has reached its next step.</summary>
    public static void UpStepAnim(Entity cat)
    {
        if (cat.entityInfo is not { isDestroy: false, entityGo: { } node } || node.Find("upStepAllGo") is not { } plate) return;
        SwellStar(cat, Reading);
        Fight.Current.Picture.PlayOnce(ConstConfig.anime_starUp, cat.entityInfo.position, GameGlobalVar.effectSortMax);
        if (plate.Find("upStepImage")?.Get<WorldSprite>() is { } icon)
            icon.Sprite =
                ResManager.Instance.LoadSprite(ConstConfig.SkillIconRoot + skill.Get(cat.entityInfo.catInfo!.skill_id.At(0))?.skill_icon);
        if (plate.Find("upStepOriText")?.Get<WorldLabel>() is { } text) text.Text = setUpText(cat.Stars);
        plate.Position = PlaceFor(plate.Get<WorldSprite>()!.Rect.Size / 2, cat.entityInfo);
        plate.KillTweens();
        plate.Active = true;
        plate.LocalScale = default;
        plate.ScaleTo(1, Swell).Ease(Ease.OutBack).OnDone(() => plate.ScaleTo(0, Swell).After(Reading).OnDone(() => plate.Active = false));
    }

    /// <summary>
    /// The plate's place: above the cat. On the shelf it stays within the edges: beyond them, buttons and the purse cover
    /// it.
    /// </summary>
    static Vector3 PlaceFor(Vector2 half, EntityInfo cat)
    {
        var place = cat.position + new Vector3(0, Above, 0);
        if (!cat.IsOnShelf) return place;
        var areas = AreaManager.instance;
        float x = Math.Min(place.X, areas.ShelfEnd - half.X);
        return place with { X = IBoardText.OnScreen(x, half.X, half.X), Y = Math.Min(place.Y, areas.ShelfTop - half.Y) };
    }

    /// <summary>The old and the new step, with room for the arrow between them.</summary>
    static string setUpText(int star) => star switch
    {
        3 => "Ⅰ         Ⅱ",
        5 => "Ⅱ         Ⅲ",
        7 => "Ⅲ         Ⅳ",
        _ => "",
    };
}
