using Starstack.Tables;

namespace Starstack.Game;

/// <summary>How somebody is pushed, thrown or pulled. Lengths are units of the world, times seconds.</summary>
/// <param name="dir">1 and 3 count the way from who pushes, all others from the tile of who is pushed.</param>
/// <param name="isReset">He comes back to his tile.</param>
/// <param name="rebound">How far he overshoots where he comes to rest.</param>
/// <param name="laps">How often he turns over on his way.</param>
public readonly record struct PullAttackActionInfo(float height, float moveDistance, float speed, float delayTime, int dir, bool isReset, float rebound, int laps = 0)
{
    /// <summary>What a row of a buff says: lengths in hundredths, times in milliseconds.</summary>
    public static PullAttackActionInfo From(int[] values) =>
        Of(values.At(0), values.At(1), values.At(2), values.At(3), values.At(4), values.At(5) == 0, values.Length > 6 ? values[6] : 60);

    public static PullAttackActionInfo From(KnockDownInfo info) => Of(info.height, info.distance, info.speed, info.delayTime, info.knockDir, info.isReset, info.rebound);

    static PullAttackActionInfo Of(float height, float distance, int speed, float delay, int dir, bool isReset, float rebound) => new(
        height / 100, distance / 100, speed > 0 ? speed : 120, delay * ConstConfig.oneThousandth, dir,
        // Less than a tile leads nowhere.
        isReset || distance > 0 && distance / 100 < GameGlobalVar.minMoveGridRate, rebound / 100);
}
