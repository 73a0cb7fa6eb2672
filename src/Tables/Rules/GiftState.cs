namespace Starstack.Tables;

/// <summary>The state of a gift that waits for its day or its level.</summary>
public enum GiftState { Later, Ready, Taken, Missed }
