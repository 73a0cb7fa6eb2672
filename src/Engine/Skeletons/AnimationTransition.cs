namespace Starstack.Engine;

/// <summary>A movement that belongs between two others, such as getting up between lying and standing.</summary>
public sealed record AnimationTransition(string From, string To, string Transition);
