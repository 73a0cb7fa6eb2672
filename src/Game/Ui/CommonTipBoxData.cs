namespace Starstack.Game;

/// <summary>What a plain question is opened with.</summary>
public sealed record CommonTipBoxData(string titleStr, string desStr, string okStr, string cancelStr, Action? okCallback = null, Action? cancelCallback = null);
