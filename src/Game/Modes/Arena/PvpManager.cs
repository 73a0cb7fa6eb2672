namespace Starstack.Game;

/// <summary>The arena: what is known of it, and its side of the protocol.</summary>
public sealed class PvpManager : Singleton<PvpManager>
{
    public PvpParam param { get; private set; } = new();
    public PvpNet pvpNet { get; } = new();

    public override void Init()
    {
        pvpNet.AddEvent();
        PlayerManager.instance.PlayerChanged += () => param = new PvpParam();
    }

    /// <summary>Tells the server how the fight ended.</summary>
    public void OnUpLoadResultInfo(bool result) => pvpNet.SendArenaChallenge(param.defRoleId, "0", "0", result);

    public override void Dispose() { }
}
