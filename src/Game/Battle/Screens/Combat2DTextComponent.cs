using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A combat number in picture digits: it leaps aside in a curve, grows and shrinks, rises, fades, and goes back to the pool.</summary>
public sealed class Combat2DTextComponent : Component
{
    const double SizeTime = 0.1, PathTime = 0.3, RiseDelay = 0.5, _duration = 0.6, _fadeDuration = 0.5;
    const int Steps = 20;

    public WorldLabel? textInstance;

    /// <summary>Where the leap to the right ends and what bends it, from the start; to the left it is mirrored.</summary>
    public Vector2 endPoint = new(0.8f, 0.3f), controlPoint = new(0.5f, 1);

    /// <summary>How far the end may be off, so that many numbers don't lie on one another.</summary>
    public Vector2 maxOffset = new(0.5f);

    public float normalSize = 36, enlargeSize = 72, criticalHitSize = 90, changeSize = 50, rise = 0.5f, stayTime;

    Tween? sequence;

    protected override void OnCreated() => textInstance ??= Object.Get<WorldLabel>();

    public void PlayFloatText(string message, Vector3 start, CombatTextType type, CombatTextStateType state, CombatTextDirectionType direction)
    {
        if (textInstance == null) return;
        UIUtil.ResetTransform(Object, show: true);
        Object.Position = start;
        textInstance.Size = normalSize;
        textInstance.Text = UpdateCombatText(state, type, message);
        textInstance.Color = Color.White;
        MoveCurve(textInstance, state == CombatTextStateType.CriticalState, direction);
    }

    /// <summary>The tags of the pictures; only digits and signs have some.</summary>
    public static string UpdateCombatText(CombatTextStateType state, CombatTextType type, string message)
    {
        if (state == CombatTextStateType.MissState) return Picture("MISS");
        if (state == CombatTextStateType.DefenseState) return Picture("Block");
        var (prefix, badge) = type switch
        {
            CombatTextType.OrangeType => ("orange_", "OrangeCritical"),
            CombatTextType.GrayType => ("grey_", ""),
            CombatTextType.BlueType => ("blue_", ""),
            CombatTextType.DarkBlueType => ("dark_blue_", ""),
            CombatTextType.GreenType => ("green_", ""),
            CombatTextType.PurpleType => ("purple_", "PurpleCritical"),
            CombatTextType.RedType => ("red_", "RedCritical"),
            _ => ("", ""),
        };
        var digits = string.Concat(message.Where(letter => char.IsAsciiDigit(letter) || letter is '-' or '+').Select(letter => Picture(prefix + letter)));
        return state == CombatTextStateType.CriticalState && badge.Length > 0 ? Picture(badge) + digits : digits;
    }

    static string Picture(string name) => $"<sprite name=\"{name}\">";

    void MoveCurve(WorldLabel text, bool critical, CombatTextDirectionType direction)
    {
        var stage = Object.Stage;
        var side = new Vector2(direction == CombatTextDirectionType.Left ? -1 : 1, 1);
        var off = new Vector2(stage.LooksRandom.Range(-maxOffset.X, maxOffset.X), stage.LooksRandom.Range(-maxOffset.Y, maxOffset.Y));
        var start = Object.Position;
        Vector3 bend = start + new Vector3(controlPoint * side, 0), end = start + new Vector3(endPoint * side + off, 0);
        var path = Enumerable.Range(1, Steps).Select(i => i / (float)Steps).Select(t => (1 - t) * (1 - t) * start + 2 * t * (1 - t) * bend + t * t * end).ToArray();
        // In faster fights numbers hurry, too, but stay readable.
        float speed = GameGlobalVar.instance.LevelEntitySpeed(), hurry = speed > 1 ? Math.Min(1, 2 / speed) : 1 / speed;

        sequence?.Kill();
        var show = stage.Tweens.Sequence(Object);
        show.Append(SizeTo(critical ? criticalHitSize : enlargeSize)).Join(Object.MoveAlong(path, PathTime * hurry))
            .Append(SizeTo(changeSize)).Wait(hurry * stayTime + RiseDelay);
        double risesAt = show.Duration;
        show.Append(Object.MoveToY(end.Y + rise, _duration).Ease(Ease.Linear))
            .Insert(risesAt + _duration - _fadeDuration, text.FadeTo(0.3f * hurry, _fadeDuration));
        sequence = show.OnDone(() =>
        {
            sequence = null;
            PoolManager.Instance.ReleaseGo(Object);
        });

        Tween SizeTo(float size) => stage.Tweens.To(Object, () => text.Size, value => text.Size = value, size, SizeTime);
    }
}
