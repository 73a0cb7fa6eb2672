namespace Starstack.Game;

/// <summary>Attributes that grow with a hero, by their numbers in the table of attributes.</summary>
public enum HeroUpAttributeType { Atk = 1, Ap = 2, Hp = 5 }
