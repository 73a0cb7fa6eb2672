namespace Starstack.Game;

/// <summary>Shows what the player has just received.</summary>
public sealed class GetRewardPanel : RewardListPanel
{
    protected override bool KeepsOrder => true;

    protected override void OnCreated() => Press("closeBtn", OnClose);

    public override void OnEnable()
    {
        base.OnEnable();
        PlayReceived();
    }
}
