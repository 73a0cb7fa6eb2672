using System.Text.RegularExpressions;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Heroes as they stand on screens, and what they say.</summary>
public static partial class HeroFigures
{
    public static SkeletonData? Of(int heroId) => Model(cat.Get(heroId)?.model ?? 0);

    /// <summary>Gives a template's figure the looks of a hero.</summary>
    public static void Show(ScreenSkeleton figure, int heroId, string movement = "idle") =>
        ShowModel(figure, cat.Get(heroId)?.model ?? 0, movement);

    /// <summary>Gives a figure any looks, even a monster's, by their row.</summary>
    public static void ShowModel(ScreenSkeleton figure, int model, string movement = "idle")
    {
        figure.Data = Model(model);
        figure.Skeleton.PlayNewAnimation(movement);
    }

    static SkeletonData? Model(int model) =>
        ResManager.Instance.LoadSkeletonDataAsset(ConstConfig.UISpineRoot + character_resoure.Get(model)?.model_res);

    /// <summary>A hero's own words: the quote at the end of its text.</summary>
    public static string QuoteOf(int heroId) => OwnWords().Match(Text(item.Get(heroId)?.des_langId ?? 0)).Groups[1].Value;

    [GeneratedRegex("[“「\"]([^“「\"]+)[”」\"]$")]
    private static partial Regex OwnWords();
}
