namespace Starstack.Desktop;

/// <summary>Why the program can't run here, in a sentence for the player.</summary>
public sealed class CannotStartException(string sentence, Exception? cause = null) : Exception(sentence, cause);
