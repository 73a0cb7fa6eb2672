namespace Starstack.Game;

/// <summary>The landscape of the walk for an arena: its nearest strip can go by itself, and rests at first.</summary>
public sealed class PvpSceneBg : HorizontalSceneBg
{
    protected override void OnCreated()
    {
        base.OnCreated();
        EventName.HorizontalBgNearMove.Hear(() => MoveNear(true));
        EventName.HorizontalBgNearPause.Hear(() => MoveNear(false));
        MoveNear(false);
    }

    void MoveNear(bool runs)
    {
        if (nearNode != null) nearNode.isRuning = runs;
    }
}
