using System.Numerics;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The door in the corner through which a cat goes home, for part of what it has cost.</summary>
public sealed partial class GameCatManager
{
    /// <summary>The cat at the door that the player is asked about, because it has all stars.</summary>
    Entity? leaving;

    static LevelHeroRecyclePannel? Door =>
        GameUIManager.isVisible(UIModule.LevelHeroRecyclePannel) ? GameUIManager.Get<LevelHeroRecyclePannel>() : null;

    /// <summary>
    /// Opens or closes the door. It opens only where cats are called, and until the first level is won, only in its lesson.
    /// </summary>
    public void SetRecycle(bool open)
    {
        if (!open) GameUIManager.Close(UIModule.LevelHeroRecyclePannel);
        else if (Door == null && MayLeave) GameUIManager.Open(UIModule.LevelHeroRecyclePannel);
    }

    static bool MayLeave => State.currentMapType == MapType.main && Levels.plan.HasShelf
        && (Levels.finishLevelId >= LevelLogic.FirstLevel || GuideManger.RequiredAct == LessonAct.SendHome);

    /// <summary>
    /// Shows the door while a carried cat is below the board. A cat from the shelf starts there, and is usually on its way
    /// up or to another place, so the door only shows once it is to the right of the shelf.
    /// </summary>
    public void OnDragEntity(Entity cat, Vector2 pointer)
    {
        var areas = AreaManager.instance;
        SetRecycle(cat.At.Y < areas.ShelfTop && (Door != null || !cat.entityInfo.IsOnShelf || cat.At.X > areas.ShelfEnd));
        Door?.UpdateHero(Refund(cat), pointer);
    }

    /// <summary>Takes a cat that was dropped at the door; false if it was dropped elsewhere.</summary>
    public bool OnDropAtDoor(Entity cat, Vector2 pointer)
    {
        if (Door?.Takes(pointer) != true)
        {
            SetRecycle(false);
            return false;
        }
        if (IsLastHope(cat))
        {
            SetRecycle(false);
            GameHelp.ShowTip(PutACatOnTheBoard);
            CatMotion.GoHome(cat);
            return true;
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

    /// <summary>Whether no other cat would be left, nor the coins to call one: the player could neither fight nor knock.</summary>
    bool IsLastHope(Entity cat) =>
        _entities.Count == 1 && Player.levelInfo.inLevelCatMoney + Math.Max(0, Refund(cat)) < Player.levelInfo.callCostCatMoney;

    /// <summary>Sends home the cat that the player was asked about.</summary>
    public void OnRecycleCat()
    {
        if (leaving is { } cat) OnRecycle(cat);
    }

    /// <summary>Keeps the cat that the player was asked about: it goes back to its tile.</summary>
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
