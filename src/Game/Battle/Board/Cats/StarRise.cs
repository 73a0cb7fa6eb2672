using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What one sees above a cat that has gained a star: the star swells, and where that brings the next step of its skill, a plate says so.</summary>
static class StarRise
{
    const double Swell = 0.3, Reading = 1.2;

    /// <summary>A star without a new step.</summary>
    public static void UpStepAnimOne(Entity cat)
    {
        if (cat.entityInfo.starGo is { } star) star.ScaleTo(1.5f, Swell).OnDone(() => star.ScaleTo(1, Swell));
    }

    /// <summary>The skill has reached its next step.</summary>
    public static void UpStepAnim(Entity cat)
    {
        if (cat.entityInfo is not { isDestroy: false, entityGo: { } node } || node.Find("upStepAllGo") is not { } plate) return;
        UpStepAnimOne(cat);
        Fight.Current.Picture.PlayOnce(ConstConfig.anime_starUp, cat.entityInfo.position, GameGlobalVar.effectSortMax);
        if (plate.Find("upStepImage")?.Get<WorldSprite>() is { } icon)
            icon.Sprite = ResManager.Instance.LoadSprite(ConstConfig.SkillIconRoot + skill.Get(cat.entityInfo.catInfo!.skill_id.At(0))?.skill_icon);
        if (plate.Find("upStepOriText")?.Get<WorldLabel>() is { } text) text.Text = setUpText(cat.Stars);
        plate.KillTweens();
        plate.Active = true;
        plate.LocalScale = default;
        plate.ScaleTo(1, Swell).Ease(Ease.OutBack).OnDone(() => plate.ScaleTo(0, Swell).After(Reading).OnDone(() => plate.Active = false));
    }

    /// <summary>The step that was and the one that is, with room for the arrow between them.</summary>
    static string setUpText(int star) => star switch
    {
        3 => "Ⅰ         Ⅱ",
        5 => "Ⅱ         Ⅲ",
        7 => "Ⅲ         Ⅳ",
        _ => "",
    };
}
