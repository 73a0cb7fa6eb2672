namespace Starstack.Game;

/// <summary>The ways in which heroes rise.</summary>
public enum HeroUpGradePanelType { None = 0, UpGrade = 1, Surmount = 2, Awaken = 3 }
