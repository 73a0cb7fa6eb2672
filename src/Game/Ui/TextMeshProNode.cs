using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A text that rises a little. What is added meanwhile is appended.</summary>
public sealed class TextMeshProNode : Component
{
    const float Above = 90, Rise = 10;

    string textContent = "";

    public void ShowNum(string text, Vector3 world, float duration, Action finished)
    {
        textContent = textContent.Length > 0 ? $"{textContent}|{text}" : text;
        if (Object.Find("txt")?.Get<Label>() is { } txtContent) txtContent.Text = textContent;
        Object.KillTweens();
        Object.Position = UIUtils.ToSreenUIPosition(world) + new Vector3(0, Above, 0);
        Object.LocalMoveToY(Object.LocalPosition.Y + Rise, duration).OnDone(() =>
        {
            textContent = "";
            finished();
            PoolManager.Instance.ReleaseGo(Object);
        });
    }
}
