using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.CompilerServices;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A combat number above the board. The more digits, the more it matters; criticals and healing count as one more.</summary>
public sealed class Combat2DTextComponent : LeapingNumber, IBoardText
{
    /// <summary>The height of a digit in the world.</summary>
    const float DigitHeight = 0.5f;

    /// <summary>How many places it tries, each a little further off and higher.</summary>
    const int Tries = 10;

    const float Further = 0.3f, Higher = 0.15f;

    /// <summary>How far along its way it begins, or it would leap over everything around the unit.</summary>
    const float Near = 0.75f;

    /// <summary>For the first quarter of its time, a number isn't replaced by a new one that matters just as much.</summary>
    const float New = 0.25f;

    /// <summary>The picture for each sign in each colour.</summary>
    static readonly ConcurrentDictionary<(string Prefix, char Sign), string> signs = [];

    /// <summary>The scale of small numbers: at rest they are no wider than a tile.</summary>
    const float Small = 0.65f;

    /// <summary>How much more a large number matters than any small one.</summary>
    const int Large = 3;

    /// <summary>Blows on one unit within this time make one number.</summary>
    const double Moment = 0.4;

    public WorldLabel? textInstance;

    protected override float Alpha
    {
        set => textInstance!.Color = Color.White.Fade(value);
    }

    float weight, width;

    // What it counts, and until when
    (object? Source, CombatTextType Type, CombatTextStateType State) kind;
    int sum;
    double until;

    /// <summary>The middle of the place where its leap ends.</summary>
    Vector2 landing;

    public RectF Place => PlaceAt(landing + new Vector2(0, Risen));
    public float Weight => weight * (Left + New);

    RectF PlaceAt(Vector2 middle)
    {
        var size = Scale * new Vector2(width, DigitHeight);
        return new RectF(middle.X - size.X / 2, middle.Y - size.Y / 2, size.X, size.Y);
    }

    protected override void OnCreated()
    {
        textInstance ??= Object.Get<WorldLabel>();
        WhileLive(() => IBoardText.Shown.Add(this), () => IBoardText.Shown.Remove(this));
    }

    /// <summary>Adds a blow or a gain to the number of its kind that has just risen from the same unit. False if there is none.</summary>
    public static bool TryAdd(string message, CombatTextType type, CombatTextStateType state, object source, bool isSmall)
    {
        if (state == CombatTextStateType.CriticalState) return false;
        foreach (var other in IBoardText.Shown)
            if (other is Combat2DTextComponent number && number.kind == (source, type, state)
                && number.Object.Stage.Clock.Time < number.until)
            {
                number.Add(int.Parse(message), isSmall);
                return true;
            }
        return false;
    }

    void Add(int amount, bool isSmall)
    {
        sum += amount;
        if (!isSmall) SetSize(isSmall: false);
        Write(sum < 0 ? $"{sum}" : $"+{sum}");
        Swell();
        IBoardText.MakeRoom(this);
    }

    /// <summary>Remembers the width: each new number asks many others for their place, which mustn't measure them again.</summary>
    void Write(string message)
    {
        textInstance!.Text = UpdateCombatText(kind.State, kind.Type, message);
        width = textInstance.PreferredWidth;
    }

    void SetSize(bool isSmall)
    {
        Scale = isSmall ? Small : 1;
        textInstance!.Order = isSmall ? GameGlobalVar.smallNumberSort
            : kind.Type == CombatTextType.GreenType ? GameGlobalVar.healingSort
            : GameGlobalVar.numberSort;
    }

    /// <param name="source">Whose number it is. For a moment others of its kind are added to it.</param>
    public void PlayFloatText(string message, Vector3 start, CombatTextType type, CombatTextStateType state,
        CombatTextDirectionType direction, object? source = null, bool isSmall = false)
    {
        if (textInstance == null) return;
        UIUtils.ResetTransform(Object, show: true);
        Object.Position = start;
        bool critical = state == CombatTextStateType.CriticalState;
        (kind, sum, until) = ((source, type, state), source == null ? 0 : int.Parse(message), Object.Stage.Clock.Time + Moment);
        SetSize(isSmall);
        weight = message.Length + (critical || type == CombatTextType.GreenType ? 1 : 0) + (isSmall ? 0 : Large);
        // It is scaled like a picture: laying it out for each size would cost too much.
        textInstance.Size = changeSize;
        Write(message);
        var way = FindPlace(direction);
        Object.Position += new Vector3(way * Near, 0);
        Leap(critical, direction, way * (1 - Near), State.LevelEntitySpeed());
        if (HidesMoreImportant) PoolManager.Instance.ReleaseGo(Object);
        else IBoardText.MakeRoom(this);
    }

    /// <summary>Whether something that it would hide matters more.</summary>
    bool HidesMoreImportant
    {
        get
        {
            foreach (var other in IBoardText.Shown)
                if (other.IsHiddenBy(this) && other.Weight >= weight) return true;
            return false;
        }
    }

    /// <summary>Finds the place, near its start, where it covers least. Above tall units it goes down if it can't go up.</summary>
    Vector2 FindPlace(CombatTextDirectionType direction)
    {
        var (half, from) = (Scale * width / 2, new Vector2(Object.Position.X, Object.Position.Y));
        var (best, least) = (Vector2.Zero, float.PositiveInfinity);
        float room = IBoardText.BelowBars - DigitHeight / 2 - from.Y;
        for (int i = 0; i < Tries && least > 0; i++)
        {
            var end = ChooseEnd(direction, 1 + i * Further) + new Vector2(0, i * Higher);
            end = new(IBoardText.OnScreen(from.X + end.X, half, half) - from.X, end.Y > room ? room - i * Higher : end.Y);
            var tried = PlaceAt(from + end);
            float lost = 0;
            foreach (var other in IBoardText.Shown) lost += other == this ? 0 : other.Covered(tried) * other.Weight;
            if (lost < least) (best, least, landing) = (end, lost, from + end);
        }
        return best;
    }

    /// <summary>Turns a message into picture tags, and drops all but digits and signs.</summary>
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
