using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>What the player's finger does on the board: it presses units, and carries cats.</summary>
public sealed partial class GameEntityManager
{
    /// <summary>How far below the finger something is still touched.</summary>
    const float Reach = 0.2f;

    readonly SpriteBaseInput hand = new();

    static GameGlobalVar State => GameGlobalVar.instance;

    partial void ListenToFingers()
    {
        var input = InputEventManager.Instance;
        input.onFinger1EnterEvent += OnFinger1EnterEvent;
        input.onFingerDragEvent += hand.OnFingerDragEvent;
        // A slow finger moves, too.
        input.onFinger1StationaryEvent += hand.OnFingerDragEvent;
        input.onFinger1EndEvent += OnFingerEndEvent;
        EventManager.AddListener(EventName.UIStartFight, _ => LetGo());
    }

    /// <summary>The player's hand is empty, and nothing is selected.</summary>
    void LetGo()
    {
        hand.Cancel();
        EntityControlLogic.instance.ClearSelect();
    }

    void OnFinger1EnterEvent(Vector3 pointer)
    {
        if (State.isSelectEntityInvalid) return;
        EntityControlLogic.instance.ClearSelect();
        var touched = UIUtils.IsClickUILayer() ? null
            : Physic.RayCast(CameraManager.Instance.GetMainCamera().ScreenToWorld(pointer), 1 << ObjectLayers.Units, -Vector2.UnitY, Reach);
        State.isDragHero = touched != null;
        if (touched == null) return;
        EntityControlLogic.instance.SelectEntity(touched);
        if (State.selectEntity is { entityInfo.type: ObjectType.hero } cat) hand.OnFinger1EnterEvent(cat, pointer);
    }

    void OnFingerEndEvent(Vector3 pointer)
    {
        hand.OnFingerEndEvent(pointer);
        if (State is { isDragHero: true, selectEntity: { entityInfo.type: ObjectType.enemy } monster }) SpriteBaseInput.ShowHeroPro(monster);
        State.isDragHero = false;
    }
}
