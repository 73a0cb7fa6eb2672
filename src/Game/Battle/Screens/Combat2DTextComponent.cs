using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.CompilerServices;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A combat number over the board, written in picture digits.</summary>
public sealed class Combat2DTextComponent : LeapingNumber
{
    /// <summary>One picture for each sign that numbers have, in each of their colours.</summary>
    static readonly ConcurrentDictionary<(string Prefix, char Sign), string> signs = [];

    public WorldLabel? textInstance;

    protected override float Alpha
    {
        set => textInstance!.Color = Color.White.Fade(value);
    }

    protected override void OnCreated() => textInstance ??= Object.Get<WorldLabel>();

    public void PlayFloatText(string message, Vector3 start, CombatTextType type, CombatTextStateType state, CombatTextDirectionType direction)
    {
        if (textInstance == null) return;
        UIUtil.ResetTransform(Object, show: true);
        Object.Position = start;
        // It grows as a picture does: to lay it out anew for each size would cost too much.
        textInstance.Size = changeSize;
        textInstance.Text = UpdateCombatText(state, type, message);
        Leap(state == CombatTextStateType.CriticalState, direction, GameGlobalVar.instance.LevelEntitySpeed());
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
