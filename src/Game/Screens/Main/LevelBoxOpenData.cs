namespace Starstack.Game;

/// <summary>What the chest panel is opened with: a chest's ids by difficulty, and its chapter.</summary>
public sealed record LevelBoxOpenData(List<int> BoxIdList, int ChapterId);
