namespace Starstack.Game;

/// <summary>The ways in which heroes rise.</summary>
public enum HeroUpGradePanelType { None = 0, UpGrade = 1, Surmount = 2, Awaken = 3 }

/// <summary>What the tips after a rise are opened with: who has risen, and how; by a level, or else by a quality.</summary>
public sealed record HeroRiseOpenData(int heroId, HeroUpGradePanelType heroUpGradePanelType = HeroUpGradePanelType.None, bool ByLevel = false);
