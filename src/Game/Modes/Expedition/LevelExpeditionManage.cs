namespace Starstack.Game;

/// <summary>The expedition: what is known of it, its side of the protocol, and the way from event to event.</summary>
public sealed partial class LevelExpeditionManage : Singleton<LevelExpeditionManage>
{
    public LevelExpeditionParam param { get; private set; } = new();
    public HorizontalLevelNet hlevelNet { get; } = new();

    public override void Init()
    {
        hlevelNet.AddEvent();
        ListenToWalk();
        PlayerManager.instance.PlayerChanged += () =>
        {
            HorizontalLevelManager.instance.Clear();
            param = new LevelExpeditionParam();
        };
    }

    /// <summary>Called after each sign-in, but not after a reconnect.</summary>
    public void OnInit()
    {
        param.OnInit();
        hlevelNet.SnedExpeditionGetInfo();
    }

    public override void Dispose() { }
}
