using System.Diagnostics.CodeAnalysis;
using Starstack.Tables;

namespace Starstack.Server;

static class Refuse
{
    public static void Unless([DoesNotReturnIf(false)] bool fine, Refusal why)
    {
        if (!fine) throw new RefusedException(why);
    }

    /// <summary>Refuses if something is in the way.</summary>
    public static void For(Obstacle? obstacle) => Unless(obstacle == null, obstacle?.Missing > 0 ? Refusal.NotEnough : Refusal.Locked);

    /// <summary>What was looked up, or a refusal if it isn't there.</summary>
    public static T OrUnknown<T>(this T? found) where T : class => found ?? throw new RefusedException(Refusal.Unknown);
}
