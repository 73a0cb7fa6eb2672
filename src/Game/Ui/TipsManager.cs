using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Short messages to the player, mostly by the id of their text.</summary>
public sealed class TipsManager : Singleton<TipsManager>
{
    SceneObject? _effectRootNode;

    public void OnInit()
    {
        if (_effectRootNode.Alive()) return;
        _effectRootNode = new SceneObject("UIEffectRoot") { Layer = ObjectLayers.UI };
        _effectRootNode.Box.Fill();
        UIManager.instance.GetLayer(UILayerConfig.UIMsgLayer)!.AddChild(_effectRootNode);
    }

    public void ShowTips(int msgId, Vector3 position = default, string msg = "") =>
        GameHelp.ShowTip(msgId != 0 ? Text(msgId) : msg, new Vector2(position.X, position.Y));

    /// <summary>Shows a message with a number in its text.</summary>
    public void ShowTips(int msgId, Vector3 position, int count, string msg = "") =>
        ShowTips(0, position, msgId != 0 ? Text(msgId, count) : msg);

    public void ShowTips(Vector3 position, string msg) => ShowTips(0, position, msg);

    /// <summary>Shows a message that pops up at a place in the world, by default where the camera looks.</summary>
    public void ShowCoinTip(Vector3 position, string msg)
    {
        if (ResManager.Instance.LoadRes(ConstConfig.UILevelUp + "coinTip", isPool: true) is not { } tip) return;
        if (position == default) position = CameraManager.Instance.GetMainCamera().Object.Position;
        tip.SetParent(_effectRootNode);
        tip.Position = UIUtils.ToSreenUIPosition(position);
        tip.GetOrAdd<FadeNum>().StartFade(msg);
    }

    public override void Dispose() { }
}
