using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.CompilerServices;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A combat number over the board, written in picture digits. The more of them, the more it says; criticals and healing count for one more.</summary>
public sealed class Combat2DTextComponent : LeapingNumber, IBoardText
{
    /// <summary>The size of a digit in the world.</summary>
    const float DigitWidth = 0.29f, DigitHeight = 0.5f;

    /// <summary>"Miss" and "block" are as wide as so many digits.</summary>
    const int WordLength = 4;

    /// <summary>It looks at so many places, each a little further off.</summary>
    const int Tries = 10;

    const float Further = 0.12f;

    /// <summary>What has just appeared says a little more than what comes right after it.</summary>
    const float New = 0.25f;

    /// <summary>One picture for each sign that numbers have, in each of their colours.</summary>
    static readonly ConcurrentDictionary<(string Prefix, char Sign), string> signs = [];

    public WorldLabel? textInstance;

    protected override float Alpha
    {
        set => textInstance!.Color = Color.White.Fade(value);
    }

    float weight;

    public RectF Place { get; private set; }
    public float Weight => weight * (Left + New);

    protected override void OnCreated()
    {
        textInstance ??= Object.Get<WorldLabel>();
        WhileLive(() => IBoardText.Shown.Add(this), () => IBoardText.Shown.Remove(this));
    }

    public void PlayFloatText(string message, Vector3 start, CombatTextType type, CombatTextStateType state, CombatTextDirectionType direction)
    {
        if (textInstance == null) return;
        UIUtil.ResetTransform(Object, show: true);
        Object.Position = start;
        bool critical = state == CombatTextStateType.CriticalState;
        weight = message.Length + (critical || type == CombatTextType.GreenType ? 1 : 0);
        if (FindPlace(Math.Max(message.Length, WordLength), direction) is not { } end)
        {
            PoolManager.Instance.ReleaseGo(Object);
            return;
        }
        // It grows as a picture does: to lay it out anew for each size would cost too much.
        textInstance.Size = changeSize;
        textInstance.Text = UpdateCombatText(state, type, message);
        Leap(critical, direction, end, GameGlobalVar.instance.LevelEntitySpeed());
    }

    /// <summary>Where it covers least; nothing when more would be lost there than it says.</summary>
    Vector2? FindPlace(int length, CombatTextDirectionType direction)
    {
        var (size, from) = (new Vector2(length * DigitWidth, DigitHeight), new Vector2(Object.Position.X, Object.Position.Y));
        var (best, least) = (Vector2.Zero, float.PositiveInfinity);
        for (int i = 0; i < Tries && least > 0; i++)
        {
            var end = ChooseEnd(direction, 1 + i * Further);
            end.X = IBoardText.OnScreen(from.X + end.X, size.X / 2, size.X / 2) - from.X;
            var tried = RectF.Between(from + end - size / 2, from + end + size / 2);
            float lost = 0;
            foreach (var other in IBoardText.Shown) lost += other == this ? 0 : other.Covered(tried) * other.Weight;
            if (lost < least) (best, least, Place) = (end, lost, tried);
        }
        foreach (var other in IBoardText.Shown)
            if (other.IsHiddenBy(this) && other.Weight >= weight) return null;
        IBoardText.MakeRoom(this);
        return best;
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
        var text = new DefaultInterpolatedStringHandler(0, 0);
        if (state == CombatTextStateType.CriticalState && badge.Length > 0) text.AppendLiteral(Picture(badge));
        foreach (char letter in message)
            if (char.IsAsciiDigit(letter) || letter is '-' or '+')
                text.AppendLiteral(signs.GetOrAdd((prefix, letter), static sign => Picture(sign.Prefix + sign.Sign)));
        return text.ToStringAndClear();
    }

    static string Picture(string name) => $"<sprite name=\"{name}\">";
}
