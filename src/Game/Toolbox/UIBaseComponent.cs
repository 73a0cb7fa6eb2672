using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Base of what lies on a layer without being a screen: its node comes from the pool and goes back there.</summary>
public abstract class UIBaseComponent(string layerName)
{
    public string LayerName => layerName;
    public string prefabName { get; private set; } = "";
    public SceneObject? gameObject { get; private set; }

    /// <summary>Its layer, once it has a node.</summary>
    public UILayer? hoder { get; private set; }
    public bool isDestory { get; private set; }

    /// <summary>Takes over a node made from a template.</summary>
    public void LoadComplete(SceneObject node, string resName)
    {
        (gameObject, prefabName, hoder, isDestory) = (node, resName, UIManager.instance.GetLayer(LayerName), false);
        OnRun(node);
    }

    protected virtual void OnRun(SceneObject node)
    {
        hoder?.AddChild(node);
        node.LocalScale = Vector3.One;
    }

    public bool GetActive() => gameObject is { Active: true };

    public void SetActive(bool show)
    {
        if (gameObject != null) gameObject.Active = show;
    }

    public virtual void OnDestroy()
    {
        PoolManager.Instance.ReleaseGo(gameObject);
        (gameObject, hoder, prefabName, isDestory) = (null, null, "", true);
    }
}
