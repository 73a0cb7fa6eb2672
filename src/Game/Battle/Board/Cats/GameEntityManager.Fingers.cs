using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>What the player's finger does on the board: it presses units, and carries cats and gear.</summary>
public sealed partial class GameEntityManager
{
    /// <summary>How far below the finger something is still touched.</summary>
    const float Reach = 0.2f;

    readonly SpriteBaseInput cats = new();
    readonly EquipDragLogic gear = new();

    partial void ListenToFingers()
    {
        var input = InputEventManager.Instance;
        input.onFinger1EnterEvent += OnFinger1EnterEvent;
        input.onFingerDragEvent += OnFingerDragEvent;
        // Slow drags count as stationary.
        input.onFinger1StationaryEvent += OnFingerDragEvent;
        input.onFinger1EndEvent += OnFingerEndEvent;
    }

    /// <summary>Empties the player's hand and clears the selection.</summary>
    public void LetGo()
    {
        cats.Cancel();
        gear.Cancel();
        EntityControlLogic.instance.ClearSelect();
    }

    /// <summary>What the finger is on, if anything on the board can be touched there. Outside the frame nothing can.</summary>
    public static SceneObject? Touched(Vector3 pointer)
    {
        if (!Camera.WholeFrame.Contains(new Vector2(pointer.X, pointer.Y))) return null;
        const int Touchable = 1 << ObjectLayers.Units | 1 << ObjectLayers.Equipment;
        return Physic.RayCast(CameraManager.Instance.GetMainCamera().ScreenToWorld(pointer), Touchable, -Vector2.UnitY, Reach);
    }

    void OnFinger1EnterEvent(Vector3 pointer)
    {
        // On the Long Walk, units can only be selected while the player may move cats.
        if (State.isSelectEntityInvalid || State.currentMapType == MapType.horizontal && !Fight.Current.Referee.LetsMoveCats) return;
        EntityControlLogic.instance.ClearSelect();
        State.isDragHero = false;
        if (UIUtils.IsClickUILayer()) return;
        GameHelp.CloseEquipmentTips();
        if (Touched(pointer) is not { } touched) return;
        State.isDragHero = true;
        if (touched.Get<EquipNode>() is { } piece)
        {
            gear.OnFingerEnterEvent(piece, pointer);
            return;
        }
        EntityControlLogic.instance.SelectEntity(touched);
        if (State.selectEntity is { entityInfo.type: ObjectType.hero } cat) cats.OnFingerEnterEvent(cat, pointer);
    }

    void OnFingerDragEvent(Vector3 pointer)
    {
        cats.OnFingerDragEvent(pointer);
        gear.OnFingerDragEvent(pointer);
    }

    void OnFingerEndEvent(Vector3 pointer)
    {
        cats.OnFingerEndEvent(pointer);
        gear.OnFingerEndEvent(pointer);
        EntityControlLogic.instance.OnClearRangeStyleTimer();
        if (State is { isDragHero: true, selectEntity: { entityInfo.type: ObjectType.enemy } monster })
            SpriteBaseInput.ShowHeroPro(monster);
        State.isDragHero = false;
    }
}
