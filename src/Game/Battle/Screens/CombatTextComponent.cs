using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A combat number on a screen, where distances are pixels.</summary>
public sealed class CombatTextComponent : LeapingNumber
{
    public Label? textInstance;
    public Group? textCanvasGroup;

    public CombatTextComponent()
    {
        const float Pixels = Camera.PixelsPerUnit;
        (endPoint, controlPoint, maxOffset, rise) = (endPoint * Pixels, controlPoint * Pixels, maxOffset * Pixels, rise * Pixels);
    }

    protected override float Alpha
    {
        set => textCanvasGroup!.Alpha = value;
    }

    protected override void OnCreated() =>
        (textInstance, textCanvasGroup) = (textInstance ?? Object.GetInChildren<Label>(), textCanvasGroup ?? Object.GetOrAdd<Group>());

    public void PlayFloatText(string message, Vector2 start, CombatTextType type, bool critical, CombatTextDirectionType direction)
    {
        if (textInstance == null) return;
        UIUtils.ResetTransform(Object, show: true);
        Object.Box.Anchored = start;
        textInstance.Size = changeSize;
        textInstance.Text = Combat2DTextComponent.UpdateCombatText(CombatTextStateType.NormalState, type, message);
        textCanvasGroup!.BlocksHits = false;
        Leap(critical, direction, ChooseEnd(direction), speed: 1);
    }
}
