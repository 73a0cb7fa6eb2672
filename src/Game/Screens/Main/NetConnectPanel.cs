namespace Starstack.Game;

/// <summary>Lies over everything while the connection is being made again.</summary>
public sealed class NetConnectPanel : BasePannel;
