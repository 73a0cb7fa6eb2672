using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A plain damage number in the world: it rises and grows, sinks to the right and shrinks, fades and is gone.</summary>
public sealed class PopupText : Component
{
    const float DisappearTimeMax = 0.5f;

    public Color normalColor = Color.White, criticalHitColor = Color.Parse("#ff5a4f");
    public Vector3 moveUpVector = new(0, 1, 0), moveDownVector = new(-0.7f, 1, 0);
    public float moveUpSpeed = 2, disappearSpeed = 3;

    WorldLabel? _textMeshPro;
    float _disappearTimer = DisappearTimeMax;

    public static PopupText? Create(Vector3 position, int amount, bool isCritical)
    {
        var node = ResManager.Instance.LoadRes(ConstConfig.CommonPrefab + "PopupText");
        node?.SetParent(GameManger.Instance.textNode);
        if (node?.Get<PopupText>() is not { } text) return null;
        node.Position = position;
        text.SetUp(amount, isCritical);
        return text;
    }

    protected override void OnCreated() => _textMeshPro = Object.Get<WorldLabel>();

    public void SetUp(int amount, bool isCritical)
    {
        _disappearTimer = DisappearTimeMax;
        if (_textMeshPro == null) return;
        _textMeshPro.Text = $"{amount}";
        _textMeshPro.Size = isCritical ? 48 : 36;
        _textMeshPro.Color = isCritical ? criticalHitColor : normalColor;
    }

    protected override void OnFrame()
    {
        float time = (float)Object.Stage.Clock.Delta;
        bool rises = _disappearTimer > DisappearTimeMax / 2;
        if (rises) moveDownVector += moveUpVector * moveUpSpeed * time;
        Object.Position += (rises ? moveUpVector : -moveDownVector) * time;
        Object.LocalScale += new Vector3(rises ? time : -time);
        _disappearTimer -= time;
        if (_disappearTimer > 0 || _textMeshPro == null) return;
        _textMeshPro.Color = _textMeshPro.Color.Fade(_textMeshPro.Color.A - disappearSpeed * time);
        if (_textMeshPro.Color.A <= 0) Object.Destroy();
    }
}
