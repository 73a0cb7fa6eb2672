using System.Numerics;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The door in the corner through which a cat goes home, for part of what it has cost.</summary>
public sealed partial class GameCatManager
{
    /// <summary>A cat of the highest star at the door: the player is asked first.</summary>
    Entity? leaving;

    static LevelHeroRecyclePannel? Door => GameUIManager.isVisible(UIModule.LevelHeroRecyclePannel) ? GameUIManager.Get<LevelHeroRecyclePannel>() : null;

    /// <summary>Opens or closes the door. In the tower no cat leaves, and new players first learn to keep their cats.</summary>
    public void SetRecycle(bool open)
    {
        if (!open) GameUIManager.Close(UIModule.LevelHeroRecyclePannel);
        else if (Door == null && MayLeave) GameUIManager.Open(UIModule.LevelHeroRecyclePannel);
    }

    static bool MayLeave => Levels.plan.HasShelf && (Levels.finishLevelId >= LevelLogic.FirstLevel || GuideManger.Holding == LessonAct.SendHome);

    /// <summary>
    /// A cat hangs on the finger: the door shows while it is below the board. One from the shelf starts there, and is usually
    /// on its way up or to another place: it has to come out next to the shelf first.
    /// </summary>
    public void OnDragEntity(Entity cat, Vector2 pointer)
    {
        var areas = AreaManager.instance;
        SetRecycle(cat.At.Y < areas.ShelfTop && (Door != null || !cat.entityInfo.IsOnShelf || cat.At.X > areas.ShelfEnd));
        Door?.UpdateHero(Refund(cat), pointer);
    }

    /// <summary>Drops a cat at the door. False if it isn't there.</summary>
    public bool OnDropAtDoor(Entity cat, Vector2 pointer)
    {
        if (Door?.Takes(pointer) != true)
        {
            SetRecycle(false);
            return false;
        }
        if (cat.Stars < GameGlobalVar.catMergeMaxLevel || !SetUpManger.instance.isOpendeleteCat) OnRecycle(cat);
        else
        {
            leaving = cat;
            cat.SetModelAtive(false);
            GameUIManager.Open(UIModule.deleteCatTip);
        }
        return true;
    }

    /// <summary>The player agrees: the cat in question goes.</summary>
    public void OnRecycleCat()
    {
        if (leaving is { } cat) OnRecycle(cat);
    }

    /// <summary>The player keeps the cat in question.</summary>
    public void DisRecycleCat()
    {
        if (leaving is not { } cat) return;
        leaving = null;
        SetRecycle(false);
        cat.SetModelAtive(true);
        CatMotion.GoHome(cat);
    }

    void OnRecycle(Entity cat)
    {
        SetRecycle(false);
        GameSound.PlaySound(SoundIds.CatSentHome);
        RemoveEntity(cat);
        if (Refund(cat) is var coins and > 0) Player.UpdateCatMoney(coins);
        RenewLinks();
        EventName.completeGuide.Raise(LessonAct.SendHome);
    }

    /// <summary>The coins that a cat brings when it goes home; -1 for none.</summary>
    static int Refund(Entity cat) => cat_merge.Get(cat.Stars)?.recovery ?? -1;
}
