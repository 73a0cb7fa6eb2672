namespace Starstack.Game;

/// <summary>Silences its owner: it begins nothing new.</summary>
public sealed class SilenceBuff : KnockbackBuff;
