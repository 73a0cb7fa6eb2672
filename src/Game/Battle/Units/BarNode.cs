using Starstack.Engine;

namespace Starstack.Game;

/// <summary>The bar above a unit: health, divided into equal pieces, a shield next to it, and mana. It only draws.</summary>
public sealed class BarNode : Component
{
    /// <summary>How wide full bars are drawn.</summary>
    public float hpMaxValue, mpMaxValue;

    public WorldSprite? HpBar, MpBar, shieldBar, lineNode;

    /// <summary>Glows behind the bar while its cat has another one to merge with.</summary>
    public WorldSprite? light;

    readonly List<WorldSprite> lines = [];

    public void UpdateHp(float percent)
    {
        if (HpBar != null) HpBar.Width = Math.Min(percent, 1) * hpMaxValue;
    }

    /// <summary>Draws the shield, which begins where health ends: update health first.</summary>
    public void UpdateShield(float percent)
    {
        if (shieldBar == null || HpBar == null) return;
        shieldBar.Width = percent * hpMaxValue;
        shieldBar.Object.LocalPosition = HpBar.Object.LocalPosition with { X = HpBar.Object.LocalPosition.X + HpBar.Width ?? 0 };
    }

    public void UpdateMp(float percent)
    {
        if (MpBar != null) MpBar.Width = Math.Clamp(percent, 0, 1) * mpMaxValue;
    }

    /// <summary>Divides the full bar into equal pieces.</summary>
    public void UpdateBloodLine(int pieces)
    {
        if (lineNode == null || HpBar == null) return;
        while (lines.Count < pieces - 1) lines.Add(lines.Count == 0 ? lineNode : lineNode.Object.Copy(Object).Get<WorldSprite>()!);
        for (int i = 0; i < lines.Count; i++)
        {
            lines[i].Object.Active = i < pieces - 1;
            lines[i].Object.LocalPosition =
                lineNode.Object.LocalPosition with { X = HpBar.Object.LocalPosition.X + hpMaxValue * (i + 1) / pieces };
        }
        lineNode.Object.Active = pieces > 1;
    }
}
