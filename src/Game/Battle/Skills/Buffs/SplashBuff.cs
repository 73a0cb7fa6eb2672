namespace Starstack.Game;

/// <summary>Part of the damage that its owner takes also hurts the owner's foes nearby.</summary>
public sealed class SplashBuff : SetBuff
{
    protected override bool IsOver => CountTotalTime() > durationTime;

    protected override void Set() => Properties.splashDamageBuffID = buffInfo.id;
    protected override void Unset() => Properties.splashDamageBuffID = 0;
}
