namespace Starstack.Game;

/// <summary>What the profile is opened with: whose it is.</summary>
public sealed record PlayerInfoOpenData(bool IsMirrorRole, bool IsSelf);
