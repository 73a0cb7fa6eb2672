using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// The player's hand on a cat: a press tells about it, two merge it with its like, and a finger that moves takes it along.
/// </summary>
public sealed class SpriteBaseInput
{
    /// <summary>A press waits so long for a second one before it tells about the cat.</summary>
    const double Patience = ConstConfig.doublePressTime * 0.86;

    // The cat under the finger, and what has become of the press
    Entity? cat;
    Vector3 pointerAtPress, placeAtPress;
    bool isDrag, isDoublePress;

    // The press before
    Entity? prevCat;
    double lastTime;
    int timerHandler = -1;

    static GameCatManager Cats => GameCatManager.instance;

    public void OnFinger1EnterEvent(Entity pressed, Vector3 pointer)
    {
        double now = Fight.Current.RealTime;
        isDoublePress = pressed == prevCat && now - lastTime < ConstConfig.doublePressTime;
        (cat, prevCat, lastTime, isDrag) = (pressed, isDoublePress ? null : pressed, now, false);
        (pointerAtPress, placeAtPress) = (pointer, pressed.At);
        Fight.Current.Cancel(timerHandler);
        if (!GameCatManager.IsFree(pressed)) return;
        if (isDoublePress) Cats.TwoClickAutoCombine(pressed);
        else Cats.OnStartDragEntity(pressed);
    }

    /// <summary>The cat follows the finger, whatever it does from now on.</summary>
    public void OnFingerDragEvent(Vector3 pointer)
    {
        if (cat?.entityInfo.entityGo is not { } node || isDoublePress) return;
        if (!isDrag)
        {
            if (!GameCatManager.IsFree(cat) || Vector3.Distance(pointer, pointerAtPress) < GameGlobalVar.instance.dragDistanceThreshold) return;
            (isDrag, prevCat) = (true, null);
            CatMotion.Lift(cat);
        }
        var camera = CameraManager.Instance.GetMainCamera();
        node.Position = placeAtPress + camera.ScreenToWorld(pointer) - camera.ScreenToWorld(pointerAtPress);
        EntityControlLogic.instance.DragEntity(LandBelow(cat));
        Cats.OnDragEntity(cat, Flat(pointer));
    }

    /// <summary>The tile over which a cat hangs: what the player sees counts, wherever he has taken hold of it.</summary>
    static int LandBelow(Entity cat) => GameHelp.GetFindLandId(cat.At);

    static Vector2 Flat(Vector3 pointer) => new(pointer.X, pointer.Y);

    public void OnFingerEndEvent(Vector3 pointer)
    {
        if (cat is not { } held) return;
        bool dropped = isDrag;
        Forget();
        if (held.entityInfo.isDestroy) Cats.SetRecycle(false);
        else if (dropped)
        {
            EntityControlLogic.instance.ClearSelect();
            if (!Cats.OnDropAtDoor(held, Flat(pointer))) Cats.OnEndDragEntity(held, LandBelow(held));
        }
        else if (!isDoublePress) Ask(held);
    }

    /// <summary>Tells about a cat, a moment later if a second press could still merge it.</summary>
    void Ask(Entity pressed)
    {
        if (GameCatManager.IsFree(pressed)) pressed.SetOrder();
        if (Cats.CheckCombineSameCat(pressed)) timerHandler = Fight.Current.After(Patience, () =>
        {
            if (!pressed.entityInfo.isDestroy) ShowHeroPro(pressed);
        });
        else ShowHeroPro(pressed);
    }

    public static void ShowHeroPro(Entity pressed)
    {
        GameSound.PlaySound("1014");
        GameUIManager.Open(UIModule.FireInfoPanel, pressed);
    }

    /// <summary>The cat slips out of the player's hand: a fight begins, or the level is left.</summary>
    public void Cancel()
    {
        if (cat is { entityInfo.isDestroy: false } held && isDrag) CatMotion.GoHome(held);
        Forget();
        Cats.SetRecycle(false);
    }

    void Forget()
    {
        Cats.ShowSameTypeCombineTips(false);
        (cat, isDrag) = (null, false);
    }
}
