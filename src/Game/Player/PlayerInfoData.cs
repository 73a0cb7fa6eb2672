namespace Starstack.Game;

/// <summary>What is told of the player beside his deeds.</summary>
/// <param name="HeadId">The item whose icon is his picture.</param>
public sealed record PlayerInfoData(string PlayerName, string PlayerUId, int HeadId);
