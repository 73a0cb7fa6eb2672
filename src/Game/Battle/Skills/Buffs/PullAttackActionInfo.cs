using Starstack.Tables;

namespace Starstack.Game;

/// <summary>How a unit is pushed, thrown or pulled: in world units and seconds, but speed in hundredths of a unit a second.</summary>
/// <param name="dir">1 and 3 pull it, measured from the unit that pulls; all others push it, measured from its own tile.</param>
/// <param name="isReset">Whether it comes back to its tile.</param>
/// <param name="rebound">How far it overshoots the place where it comes to rest.</param>
/// <param name="laps">How often it turns over on its way.</param>
public readonly record struct PullAttackActionInfo(float height, float moveDistance, float speed, float delayTime, int dir, bool isReset,
    float rebound, int laps = 0)
{
    /// <summary>Reads a buff's row: lengths in hundredths, times in milliseconds.</summary>
    public static PullAttackActionInfo From(int[] values) =>
        Of(values.At(0), values.At(1), values.At(2), values.At(3), values.At(4), values.At(5) == 0, values.Length > 6 ? values[6] : 60);

    public static PullAttackActionInfo From(KnockDownInfo info) =>
        Of(info.height, info.distance, info.speed, info.delayTime, info.knockDir, info.isReset, info.rebound);

    static PullAttackActionInfo Of(float height, float distance, int speed, float delay, int dir, bool isReset, float rebound) => new(
        height / 100, distance / 100, speed > 0 ? speed : 120, delay * ConstConfig.oneThousandth, dir,
        // If the way is too short to reach another tile, the unit comes back.
        isReset || distance > 0 && distance / 100 < GameGlobalVar.minMoveGridRate, rebound / 100);
}
