using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Something that a finger drags from box to box, tagged "props". The owner of the boxes is told when it is dropped.</summary>
public class BasePropsNode : Draggable, IPressed, IReleased
{
    Vector3 startPos;
    Action<SceneObject>? checkResult;

    protected override SceneObject Layer => Object.GetInParents<Canvas>()!.Object;

    /// <summary>Sets the one callback for the node's release.</summary>
    public void AddCheckFunction(Action<SceneObject> check) => checkResult = check;

    /// <summary>Puts the node back to where it was pressed.</summary>
    public void OnResetPosition() => Object.Position = startPos;

    public void OnPressed(PointerPress press) => startPos = Object.Position;
    public void OnReleased(PointerPress press) => checkResult?.Invoke(Object);

    protected override void PutDown(bool taken) => EventName.SelectHeroToFight.Raise();
}
