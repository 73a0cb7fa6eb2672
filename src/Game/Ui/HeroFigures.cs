using System.Text.RegularExpressions;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Heroes as they stand on screens, and what they say.</summary>
public static partial class HeroFigures
{
    public static SkeletonData? Of(int heroId) =>
        ResManager.Instance.LoadSkeletonDataAsset(ConstConfig.UISpineRoot + character_resoure.Get(cat.Get(heroId)?.model ?? 0)?.model_res);

    /// <summary>Lets a figure of a template be somebody else.</summary>
    public static void Show(ScreenSkeleton figure, int model, string movement = "idle")
    {
        figure.Data = ResManager.Instance.LoadSkeletonDataAsset(ConstConfig.UISpineRoot + model);
        figure.Skeleton.PlayNewAnimation(movement);
    }

    /// <summary>His own words: they end the text about him, in quotes.</summary>
    public static string Says(int heroId) => OwnWords().Match(Text(item.Get(heroId)?.des_langId ?? 0)).Groups[1].Value;

    [GeneratedRegex("[“「\"]([^“「\"]+)[”」\"]$")]
    private static partial Regex OwnWords();
}
