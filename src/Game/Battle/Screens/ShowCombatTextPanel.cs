using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Shows combat numbers above all screens.</summary>
public sealed class ShowCombatTextPanel : BasePannel
{
    SceneObject _parent = null!;

    protected override void OnCreated() => _parent = FindGo("parent");

    /// <param name="start">Where the number starts, measured from the middle of the screen.</param>
    public void PlayFloatText(string message, Vector2 start, CombatTextType type, bool critical, CombatTextDirectionType direction)
    {
        var node = ResManager.Instance.LoadRes(ConstConfig.CommonPrefab + "txtCombatPrefab", isPool: true);
        node?.SetParent(_parent);
        node?.Get<CombatTextComponent>()?.PlayFloatText(message, start, type, critical, direction);
    }

    /// <summary>Shows a number above a place of the world.</summary>
    public void PlayFloatText(string message, Vector3 start, CombatTextType type, bool critical, CombatTextDirectionType direction)
    {
        var at = UIUtils.ToSreenUIPosition(start) - _parent.Position;
        PlayFloatText(message, new Vector2(at.X, at.Y), type, critical, direction);
    }
}
