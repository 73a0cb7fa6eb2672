using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Opens, closes and finds screens by their names in <see cref="UIModule"/>. There is one of each for the whole run.</summary>
public sealed partial class GameUIManager : MonoSingleton<GameUIManager>
{
    // In the order in which they were made.
    readonly OrderedDictionary<ScreenName, BasePannel> _pannelDic = [];

    /// <summary>Shows a screen above all others of its layer.</summary>
    /// <param name="datas">What the screen takes in <see cref="BasePannel.OnInitData"/>.</param>
    /// <param name="layer">For a screen that must lie above its opener; else its usual one.</param>
    public static void Open(ScreenName screen, object? datas = null, string? layer = null) =>
        (GetBasePannel(screen) ?? Instance.Make(screen))?.Show(layer ?? screen.Layer, datas);

    /// <summary>Makes a screen ahead of its first opening.</summary>
    public static void OnInitPannel(ScreenName screen)
    {
        if (GetBasePannel(screen) == null) Instance.Make(screen);
    }

    /// <summary>Hides screens at once, without their animation.</summary>
    public static void Close(params ReadOnlySpan<ScreenName> screens)
    {
        foreach (var screen in screens) GetBasePannel(screen)?.Hide();
    }

    public static bool isVisible(ScreenName screen) => GetBasePannel(screen) is { isEnable: true };

    /// <summary>A screen that has been made, open or not.</summary>
    public static BasePannel? GetBasePannel(ScreenName screen) => Instance._pannelDic.GetValueOrDefault(screen);

    /// <summary>A screen by its class, if it has been made.</summary>
    public static T? Get<T>() where T : BasePannel => Instance._pannelDic.Values.OfType<T>().FirstOrDefault();

    /// <summary>The names of the screens that are open.</summary>
    public static IEnumerable<ScreenName> Shown =>
        Instance._pannelDic.Values.Where(pannel => pannel.isEnable).Select(pannel => pannel.Screen);

    /// <summary>Hides every window, whatever opened it. The page of the chosen tab stays.</summary>
    public static void CloseWindows() => Each(pannel =>
    {
        if (UILayerConfig.Windows.Contains(pannel.layerName)) pannel.Hide();
    });

    /// <summary>Whether any window is open.</summary>
    public static bool HasWindow =>
        Instance._pannelDic.Values.Any(pannel => pannel.isEnable && UILayerConfig.Windows.Contains(pannel.layerName));

    /// <summary>Hides all screens at once.</summary>
    public static void OnCloseAll()
    {
        Each(pannel => pannel.Hide());
        // Closes those opened meanwhile, too: the last announcement opens its lesson as it closes.
        Close([.. Shown]);
    }

    public static void ClearAllPanelData() => Each(pannel => pannel.ClearData());

    /// <summary>Makes all screens rewrite their texts when another language was chosen.</summary>
    public static void SwichLanguangPanel()
    {
        Phrase.RefreshAll();
        Each(pannel => pannel.SwitchLanguages());
    }

    BasePannel? Make(ScreenName screen)
    {
        if (ResManager.Instance.LoadRes(ConstConfig.UIResRoot + screen.Template) is not { } node) return null;
        node.Active = false;
        node.SetParent(UIManager.instance.Closed);
        var pannel = (BasePannel)node.Add(screen.Class);
        pannel.Initialize(screen);
        _pannelDic[screen] = pannel;
        return pannel;
    }

    /// <summary>Does something with each screen. One screen's error doesn't stop the others.</summary>
    static void Each(Action<BasePannel> act)
    {
        foreach (var pannel in Instance._pannelDic.Values.ToArray()) Stage.Current.Guard(act, pannel);
    }
}
