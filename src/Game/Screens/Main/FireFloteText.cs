using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>How a power figure looks: a gain, a loss, or plain.</summary>
public enum FireNumType { add, reduce, show }

/// <summary>Combat power in picture digits, and the count-up of a change.</summary>
public sealed class FireFloteText : Component
{
    /// <summary>The share of a change from which the count starts.</summary>
    const float FirstShare = 0.15f;

    /// <summary>The sheet of glyphs has a row like this for each kind of figure; the plus is a minus for losses.</summary>
    const string Row = "0123456789+km.b";

    /// <summary>What grows while a change is counted, and the text that counts.</summary>
    public SceneObject? targetUI;
    public Label? numberText;

    /// <summary>Shows the power itself.</summary>
    public Label? ChangeTextMeshProUGUI;

    public float scaleDuration = 0.5f, numberChangeDuration = 2, shrinkDelay = 0.5f;
    public Vector3 startScale = Vector3.Zero, targetScale = Vector3.One;

    Tween? currentSequence;

    /// <summary>The hero's power that is shown.</summary>
    int single = -1;

    /// <summary>A formatted number in picture digits.</summary>
    public static string ConvertToFloatingText(string number, FireNumType type)
    {
        if (number.Length == 0) return "";
        string Glyph(char sign) => $"<sprite index={(int)type * Row.Length + Row.IndexOf(sign)}>";
        return (type == FireNumType.show ? "" : Glyph('+')) + string.Concat(number.Select(Glyph));
    }

    /// <summary>Shows the power of the line-up.</summary>
    public void ShowTotalText() => ShowTotalText(NumberExtensions.Round(Town.firecurrentTotalNum));

    public void ShowTotalText(float number)
    {
        if (ChangeTextMeshProUGUI != null) ChangeTextMeshProUGUI.Text = Plain(number);
    }

    /// <summary>Shows the power of the hero in focus.</summary>
    /// <param name="counts">Animates the change.</param>
    public void ShowSingleText(bool counts = false)
    {
        int power = (int)NumberExtensions.Round(AttributeManager.GetHeroCombatPower(State.heroIdLvAndQuality));
        if (power == single) return;
        ChangeTextMeshProUGUI?.CountTo(counts ? single : power, power, number => Plain(number));
        single = power;
    }

    static string Plain(float number) => ConvertToFloatingText(NumberExtensions.FormatFloatNumber(number), FireNumType.show);

    /// <summary>Counts a change up, and grows if it hasn't yet. Stops an earlier count, which then never calls back.</summary>
    public void ShowChangeText(int change, Action? done = null)
    {
        currentSequence?.Kill();
        var (type, target) = (change < 1 ? FireNumType.reduce : FireNumType.add, Math.Abs(change));
        if (targetUI == null || numberText == null) return;
        int shown = (int)(target * FirstShare);
        currentSequence = Object.Stage.Tweens.Sequence(this)
            .Append(targetUI.ScaleTo(targetScale, scaleDuration).Ease(Ease.OutBack))
            .Join(Object.Stage.Tweens.To(this, () => shown,
                value => numberText.Text = ConvertToFloatingText(value.ToFormattedString(), type), target, numberChangeDuration))
            .Wait(shrinkDelay)
            .Append(targetUI.ScaleTo(startScale, scaleDuration).Ease(Ease.InBack))
            .OnDone(() => done?.Invoke());
    }

    public void ResetToInitialState()
    {
        currentSequence?.Kill();
        if (targetUI != null) targetUI.LocalScale = startScale;
        if (numberText != null) numberText.Text = "";
    }
}
