using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>One full-screen layer with a canvas of its own.</summary>
public sealed class UILayer
{
    readonly SceneObject m_layerGo;
    readonly Canvas m_canvas;

    public UILayer(string name, SceneObject parent, int order)
    {
        m_layerGo = new SceneObject(name, parent) { Layer = ObjectLayers.UI };
        m_layerGo.Box.Fill();
        m_canvas = m_layerGo.Add<Canvas>();
        m_canvas.Overlay = true;
        m_canvas.Order = order;
    }

    public Canvas GetCanvas() => m_canvas;
    public SceneObject GetLayerGo() => m_layerGo;

    /// <summary>Shows a node above all others of this layer; one that is anchored to four edges fills it.</summary>
    public void AddChild(SceneObject node)
    {
        node.SetParent(m_layerGo);
        node.LocalPosition = Vector3.Zero;
        if (!node.HasBox) return;
        node.Box.OffsetMin = node.Box.OffsetMax = Vector2.Zero;
        node.LocalScale = Vector3.One;
    }
}
