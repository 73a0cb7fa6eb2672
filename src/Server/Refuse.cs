using System.Diagnostics.CodeAnalysis;

namespace Starstack.Server;

/// <summary>Why a request is refused: rows of error_code, whose text the player reads.</summary>
enum Refusal
{
    Trouble = 1,
    NotPossible = 2,
    NotEnough = 3,
    AlreadyTaken = 4,
    Locked = 6,
    UsedUp = 7,
    Unknown = 9,
    SignInExpired = 9001005,
    SignInWrong = 9001007,
}

sealed class RefusedException(Refusal why) : Exception
{
    public Refusal Why => why;
}

static class Refuse
{
    public static void Unless([DoesNotReturnIf(false)] bool fine, Refusal why)
    {
        if (!fine) throw new RefusedException(why);
    }

    /// <summary>What was looked up, or a refusal when it isn't there.</summary>
    public static T OrUnknown<T>(this T? found) where T : class => found ?? throw new RefusedException(Refusal.Unknown);
}
