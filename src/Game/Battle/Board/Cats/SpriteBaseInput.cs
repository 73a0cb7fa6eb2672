using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The player's hand on a cat.</summary>
public sealed class SpriteBaseInput : Hand<Entity>
{
    static GameCatManager Cats => GameCatManager.instance;

    protected override SceneObject? NodeOf(Entity cat) => cat.entityInfo.entityGo;
    protected override bool IsFree(Entity cat) => GameCatManager.IsFree(cat);
    protected override bool HasMatch(Entity cat) => Cats.CheckCombineSameCat(cat);

    protected override void OnPressed(Entity cat) => Cats.OnStartDragEntity(cat);
    protected override void OnDoublePressed(Entity cat) => Cats.TwoClickAutoCombine(cat);

    protected override void ShowDetails(Entity cat)
    {
        if (!GameCatManager.IsMergeLessonOn) ShowHeroPro(cat);
    }

    protected override void Lift(Entity cat) => CatMotion.Lift(cat);

    protected override void OnCarried(Entity cat, Vector2 pointer)
    {
        EntityControlLogic.instance.DragEntity(LandBelow(cat));
        Cats.OnDragEntity(cat, pointer);
    }

    /// <summary>The tile over which a cat hangs. The cat's own place counts, wherever the player has grabbed it.</summary>
    static int LandBelow(Entity cat) => GameHelp.GetFindLandId(cat.At);

    protected override void OnLetGo(Entity cat)
    {
        Cats.OnLetGo();
        if (IsFree(cat)) cat.SetOrder();
    }

    protected override void Drop(Entity cat, Vector2 pointer)
    {
        EntityControlLogic.instance.ClearSelect();
        if (!Cats.OnDropAtDoor(cat, pointer)) Cats.OnEndDragEntity(cat, LandBelow(cat));
    }

    protected override void GoHome(Entity cat)
    {
        Cats.SetRecycle(false);
        CatMotion.GoHome(cat);
    }

    public static void ShowHeroPro(Entity pressed)
    {
        GameSound.PlaySound(SoundIds.Mew);
        GameUIManager.Open(UIModule.FireInfoPanel, pressed);
    }
}
