using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Something that a finger carries from box to box, tagged "props". Whoever owns the boxes is told when it is put down.</summary>
public class BasePropsNode : Draggable, IPressed, IReleased
{
    Vector3 startPos;
    Action<SceneObject>? checkResult;

    protected override SceneObject Layer => Object.GetAbove<Canvas>()!.Object;

    /// <summary>Says who hears that the finger has left it; nobody else does any more.</summary>
    public void AddCheckFunction(Action<SceneObject> check) => checkResult = check;

    /// <summary>Puts it back to where it was pressed.</summary>
    public void OnResetPosition() => Object.Position = startPos;

    public void OnPressed(PointerPress press) => startPos = Object.Position;
    public void OnReleased(PointerPress press) => checkResult?.Invoke(Object);

    protected override void PutDown(bool taken) => EventName.SelectHeroToFight.Raise();
}
