using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Something that a finger carries from box to box, tagged "props". Whoever owns the boxes is told when it is put down.</summary>
public class BasePropsNode : Draggable
{
    protected override SceneObject Layer => Object.GetAbove<Canvas>()!.Object;

    protected override void PutDown(bool taken) => EventName.SelectHeroToFight.Raise();
}
