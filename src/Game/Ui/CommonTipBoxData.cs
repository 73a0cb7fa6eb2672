namespace Starstack.Game;

/// <summary>The texts and callbacks of a <see cref="CommonTipBoxPanel"/>.</summary>
public sealed record CommonTipBoxData(string titleStr, string desStr, string okStr, string cancelStr, Action? okCallback = null,
    Action? cancelCallback = null);
