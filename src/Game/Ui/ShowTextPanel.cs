using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// Shows short messages. Each moves by itself; later ones cover earlier ones. It closes with the last one: left open, it would count
/// as covering all other screens.
/// </summary>
public sealed class ShowTextPanel : BasePannel
{
    const float StackStep = 50;

    SceneObject _parent = null!;

    /// <summary>The changes shown last.</summary>
    readonly List<TextComponent> changes = [];

    protected override void OnCreated() => _parent = FindGo("parent");

    public void PlayFloatText(string message, Vector2 start, int offset, Color color) =>
        Make("txtPrefab")?.PlayFloatText(message, start, offset, color);

    /// <summary>
    /// Shows stacked changes of values: three texts each, label, old and new value. They replace those shown before, so that they
    /// stay readable for players who keep pressing.
    /// </summary>
    public void PlayBatchFloatText(string[] texts, int tipNum, Vector2 start, Color color)
    {
        bool risen = changes.Exists(text => text.Plays);
        changes.ForEach(text => text.Stop());
        changes.Clear();
        for (int i = 0; i < tipNum; i++)
        {
            if (Make("txtHeroLevelPrefab") is not { } text) continue;
            text.PlayFloatText(texts.AsSpan(i * 3, 3), start + new Vector2(0, StackStep * i), i, color, risen);
            changes.Add(text);
        }
        CloseWhenEmpty();
    }

    TextComponent? Make(string template)
    {
        var node = ResManager.Instance.LoadRes(ConstConfig.CommonPrefab + template, isPool: true);
        node?.SetParent(_parent);
        var text = node?.Get<TextComponent>();
        if (text != null) text.Finished = CloseWhenEmpty;
        return text;
    }

    void CloseWhenEmpty()
    {
        if (_parent.Children.Count == 0) OnClose();
    }
}
