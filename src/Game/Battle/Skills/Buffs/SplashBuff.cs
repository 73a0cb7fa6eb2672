namespace Starstack.Game;

/// <summary>Makes a part of the damage that its owner takes hurt the foes around it, too.</summary>
public sealed class SplashBuff : SetBuff
{
    protected override bool IsOver => CountTotalTime() > durationTime;

    protected override void Set() => Properties.splashDamageBuffID = buffInfo.id;
    protected override void Unset() => Properties.splashDamageBuffID = 0;
}
