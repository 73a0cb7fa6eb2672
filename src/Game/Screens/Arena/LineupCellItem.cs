using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A place in the arena's line-up. Dragging it onto another swaps their heroes, even if one of the two is empty.</summary>
public sealed class LineupCellItem : Draggable, IDropped
{
    /// <summary>How much larger a dragged hero is, and how far above the finger.</summary>
    const float Lifted = 1.3f, Above = 70;

    /// <summary>Holds what is dragged.</summary>
    public SceneObject? air;

    public int HeroId { get; private set; }

    SceneObject Hero => Object.Find("hero")!;

    protected override SceneObject Layer => air!;

    /// <summary>Where the dragged hero would land.</summary>
    LineupCellItem? target;

    /// <summary>Shows the hero on this place; 0 for none.</summary>
    public void UpdateUI(int hero)
    {
        HeroId = hero;
        Hero.Active = hero != 0;
        if (character_resoure.Get(cat.Get(hero)?.model ?? 0) is not { } looks) return;
        var figure = Hero.Find("figure")!.Get<ScreenSkeleton>()!;
        figure.Data = ResManager.Instance.LoadSkeletonDataAsset(looks.model_res);
        figure.Skeleton.Play("idle", true);
        UIUtils.SetSprite(Hero.Find("stars")!.Get<Image>(), $"star-badge-{PvpLevelLogic.Stars}");
    }

    protected override SceneObject? PickUp()
    {
        Hero.LocalScale = new Vector3(Lifted);
        return Hero;
    }

    public override void OnDragged(PointerPress press)
    {
        base.OnDragged(press);
        if (Carried is not { } hero) return;
        // Above the finger, and above the place where it would land.
        hero.LocalPosition += new Vector3(0, Above, 0);
        Aim(press.Under?.GetInParents<LineupCellItem>());
    }

    protected override void PutDown(bool taken)
    {
        Aim(null);
        if (Object.Find("hero") is { } hero) hero.LocalScale = Vector3.One;
    }

    void Aim(LineupCellItem? at)
    {
        if (at == target) return;
        target?.Mark(false);
        at?.Mark(true);
        target = at;
    }

    /// <summary>Shows or hides the mark for a drop. The mark is gone if the screen was destroyed during a drag.</summary>
    void Mark(bool now)
    {
        if (Object.Find("target") is { } mark) mark.Active = now;
    }

    /// <summary>Swaps the heroes of the two places. One may be empty.</summary>
    public void OnDropped(PointerPress press)
    {
        if (press.Dragged?.Get<LineupCellItem>() is not { Carried: { } carried } from || from == this) return;
        carried.SetParent(from.Object);
        carried.LocalPosition = default;
        int other = HeroId;
        UpdateUI(from.HeroId);
        from.UpdateUI(other);
    }
}
