using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Builds the screen layers and finds them by name.</summary>
public sealed class UIManager : Singleton<UIManager>
{
    const int LowestOrder = 1000, OrderStep = 500;

    /// <summary>Layers whose content never counts as covering a screen.</summary>
    static readonly string[] Light = [UILayerConfig.UIMsgLayer, UILayerConfig.UIMainTabLayer, UILayerConfig.UINoticeLayer];

    readonly Dictionary<string, UILayer> LayerDic = [];

    /// <summary>
    /// Holds the screens that aren't open. It isn't drawn, but is as large as the screen, so that lists filled before
    /// their screen shows know what will be seen of them.
    /// </summary>
    public SceneObject? Closed { get; private set; }

    public void OnInit()
    {
        var root = Stage.Current.Find("UIRoot") ?? throw new InvalidOperationException("the scene has no \"UIRoot\"");
        Closed = new SceneObject("ClosedScreens");
        Closed.Box.Size = root.Box.Size;
        LayerDic.Clear();
        int order = LowestOrder;
        foreach (var name in UILayerConfig.getAllLayer)
        {
            LayerDic[name] = new UILayer(name, root, order);
            order += OrderStep;
        }
    }

    public UILayer? GetLayer(string name) => LayerDic.GetValueOrDefault(name);

    /// <summary>The layer on which a new screen is in front: the named one, or a higher one if a window is open there.</summary>
    public string InFront(string name) => UILayerConfig.Windows.SkipWhile(layer => layer != name)
        .Last(layer => layer == name || !Light.Contains(layer) && GetLayer(layer)!.GetLayerGo().Children.Count > 0);

    /// <summary>Whether something lies over a screen: a later child of its layer, or anything on a higher one.</summary>
    public bool HasPanelAbove(BasePannel pannel)
    {
        if (pannel.pannelNode is not { } node || GetLayer(pannel.layerName) is not { } own) return false;
        var layer = own.GetLayerGo();
        if (node.Parent == layer && layer.Children[^1] != node) return true;
        return LayerDic.Any(other => !Light.Contains(other.Key) && other.Value.GetCanvas().Order > own.GetCanvas().Order
            && other.Value.GetLayerGo().Children.Count > 0);
    }

    public override void Dispose() { }
}
