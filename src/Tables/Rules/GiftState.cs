namespace Starstack.Tables;

/// <summary>How a gift stands that waits for its day or its level.</summary>
public enum GiftState { Later, Ready, Taken, Missed }
