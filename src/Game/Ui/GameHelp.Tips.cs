using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Helpers that every subsystem calls, each topic in a file next to its code. This one: messages, colours, names.</summary>
public static partial class GameHelp
{
    /// <summary>Shows a short message.</summary>
    public static void ShowTip(string message, Vector2 start = default, Color color = default) =>
        TextPanel(UILayerConfig.UITransitionLayer)?.PlayFloatText(message, start, 0, color);

    /// <summary>Shows a text of the language table as a short message, with the values for its placeholders.</summary>
    public static void ShowTip(int textId, params object[] values) => ShowTip(Text(textId, values));

    /// <summary>Shows stacked changes of values, three texts each: label, old and new value.</summary>
    public static void ShowTip(string[] texts, int tipNum, Vector2 start = default, Color color = default) =>
        TextPanel(UILayerConfig.UITextLayer)?.PlayBatchFloatText(texts, tipNum, start, color);

    /// <summary>Ends messages about changed values, which would cover what shows next.</summary>
    public static void HideChangeTips()
    {
        if (GameUIManager.isVisible(UIModule.ShowTextPanel)) ShowTip([], 0);
        GameUIManager.Close(UIModule.FireTextPanel);
    }

    static ShowTextPanel? TextPanel(string layer)
    {
        if (!GameUIManager.isVisible(UIModule.ShowTextPanel)) GameUIManager.Open(UIModule.ShowTextPanel, layer: layer);
        return GameUIManager.Get<ShowTextPanel>();
    }

    /// <summary>The background behind an item's icon, for qualities 1 to 6.</summary>
    public static string GetQualityIconBg(int quality) => QualityText(9010, quality);

    /// <summary>A text in the colour of a quality. The tag stays open.</summary>
    public static string GetQualityColor(string content, int quality) => $"<color=#{QualityText(9000, quality)}>{content}";

    /// <summary>A text in the colour of what is plain (1) or chosen (2). The tag stays open.</summary>
    public static string GetUISelectColor(string content, int quality) =>
        $"<color=#{quality switch { 1 => "4c4f5b", 2 => "6b4e23", _ => "" }}>{content}";

    static string QualityText(int first, int quality) => quality is >= 1 and <= 6 ? sundry.Get(first + quality)?.parameter_2 ?? "" : "";

    public static int GetRandomValue(IReadOnlyList<int> values) => values[Stage.Current.RulesRandom.Range(0, values.Count)];

    public static string GetItemName(int itemId) => item.Get(itemId) is { } row ? Text(row.name_langId) : "";

    /// <summary>Whether a level is being played.</summary>
    public static bool CheckInLevel() => State.worldState is WorldState.War or WorldState.Combine;

    public static Vector2 WorldPointToScreenPoint(Vector3 world)
    {
        var at = CameraManager.Instance.GetMainCamera().WorldToScreen(world);
        return new Vector2(at.X, at.Y);
    }
}
