namespace Starstack.Server;

/// <summary>Another server has the store open: one game at a time.</summary>
public sealed class StoreInUseException(string path) : IOException($"{path} is in use: the game is already open");
