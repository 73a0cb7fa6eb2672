using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A place of the arena's line-up. Its hero can be dragged to another one.</summary>
public sealed class LineupCellItem : Draggable, IDropped
{
    /// <summary>Bears what is dragged.</summary>
    public SceneObject? layer;

    public int HeroId { get; private set; }

    SceneObject Hero => Object.Find("hero")!;

    protected override SceneObject Layer => layer!;

    /// <summary>Shows who stands here; 0 for nobody.</summary>
    public void UpdateUI(int hero)
    {
        HeroId = hero;
        Hero.Active = hero != 0;
        if (character_resoure.Get(cat.Get(hero)?.model ?? 0) is not { } looks) return;
        var figure = Hero.Find("figure")!.Get<ScreenSkeleton>()!;
        figure.Data = ResManager.Instance.LoadSkeletonDataAsset(looks.model_res);
        figure.Skeleton.Play("idle", true);
    }

    protected override SceneObject? PickUp() => HeroId == 0 ? null : Hero;

    /// <summary>The two places change their heroes; one of them may be empty.</summary>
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
