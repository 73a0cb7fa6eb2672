namespace Starstack.Game;

/// <summary>Covers everything while the game reconnects.</summary>
public sealed class NetConnectPanel : BasePannel;
