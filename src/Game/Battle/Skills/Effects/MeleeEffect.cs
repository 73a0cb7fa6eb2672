using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// A blow. It lands at once, because its owner's figure has just struck; or it is only a swing, which shows earlier and lands
/// when its own picture says so, if ever.
/// </summary>
public sealed class MeleeEffect(SkillData data, AttackLook look, Entity? target, bool isSwing) : AttackEffect(data, look)
{
    readonly Vector3 at = target?.HitPoint ?? data.owner.At;

    protected override void Begin()
    {
        // If the owner dashes to another tile, the dash does the hitting, not this blow. The swing may have begun the dash already.
        var goal = (target ?? Owner).entityInfo.position;
        bool hitsOnWay = Look.Dashes.Length > 0 && EntityMovingImpact.CanLeave(Owner, goal, Look.Dashes[0]);
        if (Look.Dashes.Length > 0 && !Owner.entityInfo.isMoveing) new EntityMovingImpact(Data, Look, goal, hitsOnWay).Play();
        if (isSwing) Swing();
        else if (hitsOnWay) OnClearAll();
        else if (Look.HitDelay > 0) Later(Look.HitDelay, Land);
        else Land();
    }

    void Swing()
    {
        Report(SkillUseState.begin, target);
        var place = Beside(Look.IsAtTarget ? at : From);
        Fight.Current.Picture.PlayOnce(Look.Art, place, OrderOf(Look.Order), Size(Look.IsTurned), Look.IsTurned ? Angle(place) : 0,
            Look.IsFollowing ? target?.entityInfo.spineGoHitNode : null);
        if (ArtOf(Look.Art)?.Moment("play", EventName.SpineHitEvent) is { } lands) Later((float)lands + Look.HitDelay, Land);
        else OnClearAll();
    }

    /// <summary>The angle of a swing: towards its target, or where its owner looks if the attack strikes all around.</summary>
    float Angle(Vector3 place) => !Data.IsAroundOwner ? Angle(place, at)
        : Owner.entityInfo.attackDir switch { AttackDir.Up => 90, AttackDir.Left => 180, AttackDir.Down => -90, _ => 0 };

    void Land()
    {
        bool isFirst = !Look.IsHitOnce || Data.attackTargets.FirstOrDefault() == target;
        if (isFirst && (Look.IsHitOnce || target?.TryShowHit(HitLength) != false)) ShowHit(at, Look.IsHitFollowing ? target : null);
        if (Data.attackTargets.FirstOrDefault() == target) HitEmptyTiles();
        Hit(target, Look.HitRepeats);
        Report(SkillUseState.damage, target);
        Later(isFirst ? HitLength : 0, () =>
        {
            Report(SkillUseState.end, target);
            OnClearAll();
        });
    }

    /// <summary>Shows the hit on empty tiles of the skill's area, too, if its look says so.</summary>
    void HitEmptyTiles()
    {
        if (Look.EmptyHits == 0 || !Fight.Current.Picture.Seen) return;
        int[] lands = GameHelp.GetUsedLands(Data);
        for (int i = 0; i < Look.EmptyHits && lands.Length > 0; i++)
            if (lands[Stage.Current.LooksRandom.Range(0, lands.Length)] is var land && GameHelp.GetGridEntity(land) == null)
                DrawHit(AreaManager.instance.GetLandWorldPosition(land));
    }
}
