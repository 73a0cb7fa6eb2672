using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Someone or something next to the path. It comes with the landscape, and reports its arrival.</summary>
public class ExpeditionHelpNode : Component
{
    /// <param name="start">How far from its place it begins.</param>
    /// <param name="isMoveEnter">Whether it moves in; otherwise it is already there.</param>
    public void OnInit(Vector3 place, Vector3 start, float moveTime, bool isMoveEnter)
    {
        Object.Active = true;
        Object.LocalPosition = isMoveEnter ? place + start : place;
        if (isMoveEnter)
            Object.LocalMoveToX(place.X, moveTime / State.LevelEntitySpeed()).Ease(Ease.Linear).OnDone(() =>
            {
                OnArrived();
                EventName.ExpeditionNodeEnterScene.Raise();
            });
        else OnArrived();
    }

    protected virtual void OnArrived() { }

    public void Out()
    {
        Object.KillTweens();
        Object.Active = false;
    }
}
