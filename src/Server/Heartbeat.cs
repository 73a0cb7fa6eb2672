namespace Starstack.Server;

/// <summary>The answer that keeps a connection alive.</summary>
sealed record Heartbeat(long server_timestamp);
