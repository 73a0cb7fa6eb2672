using System.Numerics;
using System.Text;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A combat number in picture digits: it leaps aside in a curve, grows and shrinks, rises, fades, and goes back to the pool.</summary>
public sealed class Combat2DTextComponent : Component
{
    const float SizeTime = 0.1f, PathTime = 0.3f, RiseDelay = 0.5f, _duration = 0.6f, _fadeDuration = 0.5f;

    public WorldLabel? textInstance;

    /// <summary>Where the leap to the right ends and what bends it, from the start; to the left it is mirrored.</summary>
    public Vector2 endPoint = new(0.8f, 0.3f), controlPoint = new(0.5f, 1);

    /// <summary>How far the end may be off, so that many numbers don't lie on one another.</summary>
    public Vector2 maxOffset = new(0.5f);

    public float normalSize = 36, enlargeSize = 72, criticalHitSize = 90, changeSize = 50, rise = 0.5f, stayTime;

    /// <summary>One picture for each sign that numbers have, in each of their colours.</summary>
    static readonly Dictionary<(string Prefix, char Sign), string> signs = [];

    // What the present number does: fights show so many that each moves without a tween
    Vector3 start, bend, end;
    float age, leap, peak, risesAt, fade;

    protected override void OnCreated() => textInstance ??= Object.Get<WorldLabel>();

    public void PlayFloatText(string message, Vector3 start, CombatTextType type, CombatTextStateType state, CombatTextDirectionType direction)
    {
        if (textInstance == null) return;
        UIUtil.ResetTransform(Object, show: true);
        Object.Position = start;
        // It grows as a picture does: to lay it out anew for each size would cost too much.
        textInstance.Size = changeSize;
        textInstance.Text = UpdateCombatText(state, type, message);
        textInstance.Color = Color.White;
        Leap(state == CombatTextStateType.CriticalState, direction);
        Show();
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
        var text = new StringBuilder(state == CombatTextStateType.CriticalState && badge.Length > 0 ? Picture(badge) : "");
        foreach (char letter in message)
            if (char.IsAsciiDigit(letter) || letter is '-' or '+')
                text.Append(signs.TryGetValue((prefix, letter), out var known) ? known : signs[(prefix, letter)] = Picture(prefix + letter));
        return text.ToString();
    }

    static string Picture(string name) => $"<sprite name=\"{name}\">";

    void Leap(bool critical, CombatTextDirectionType direction)
    {
        var chance = Object.Stage.LooksRandom;
        var side = new Vector2(direction == CombatTextDirectionType.Left ? -1 : 1, 1);
        var off = new Vector2(chance.Range(-maxOffset.X, maxOffset.X), chance.Range(-maxOffset.Y, maxOffset.Y));
        start = Object.Position;
        (bend, end) = (start + new Vector3(controlPoint * side, 0), start + new Vector3(endPoint * side + off, 0));
        // In faster fights numbers hurry, too, but stay readable.
        float speed = GameGlobalVar.instance.LevelEntitySpeed(), hurry = speed > 1 ? Math.Min(1, 2 / speed) : 1 / speed;
        (age, leap, peak, fade) = (0, Math.Max(SizeTime, PathTime * hurry), critical ? criticalHitSize : enlargeSize, 1 - 0.3f * hurry);
        risesAt = leap + SizeTime + hurry * stayTime + RiseDelay;
    }

    protected override void OnFrame()
    {
        age += (float)Object.Stage.Clock.Delta;
        Show();
    }

    void Show()
    {
        if (textInstance == null) return;
        float way = Ease.OutQuad(Share(0, leap));
        Object.Position = (1 - way) * (1 - way) * start + 2 * way * (1 - way) * bend + way * way * end + new Vector3(0, rise * Share(risesAt, _duration), 0);
        float size = age < leap ? float.Lerp(normalSize, peak, Ease.OutQuad(Share(0, SizeTime))) : float.Lerp(peak, changeSize, Ease.OutQuad(Share(leap, SizeTime)));
        Object.LocalScale = new Vector3(size / changeSize);
        textInstance.Color = Color.White.Fade(1 - fade * Ease.OutQuad(Share(risesAt + _duration - _fadeDuration, _fadeDuration)));
        if (age >= risesAt + _duration) PoolManager.Instance.ReleaseGo(Object);

        float Share(float from, float length) => Math.Clamp((age - from) / length, 0, 1);
    }
}
