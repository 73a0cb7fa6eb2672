namespace Starstack.Game;

/// <summary>The player's name, id and portrait.</summary>
/// <param name="HeadId">The item whose icon is the portrait.</param>
public sealed record PlayerInfoData(string PlayerName, string PlayerUId, int HeadId);
