using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A number that rises for a second and goes back to the pool.</summary>
public sealed class ImageNum : Component
{
    const float Rise = 30;

    public float duration = 1;

    public void ShowNum(string text, Vector3 world)
    {
        if (Object.GetInChildren<Label>() is { } label) label.Text = text;
        Object.Position = UIUtils.ToSreenUIPosition(world + new Vector3(0, CameraManager.Instance.GetOffsetY(), 0));
        Object.LocalMoveToY(Object.LocalPosition.Y + Rise, duration).OnDone(() => PoolManager.Instance.ReleaseGo(Object));
    }
}
