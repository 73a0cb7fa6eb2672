using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The colour of a combat number.</summary>
public enum CombatTextType { None, OrangeType, GrayType, BlueType, DarkBlueType, GreenType, PurpleType, RedType }

public enum CombatTextStateType { None, NormalState, MissState, CriticalState, DefenseState }

/// <summary>Where a number flies: to the right, unless it is Left.</summary>
public enum CombatTextDirectionType { None, Left, Right }

/// <summary>A text about one attribute's gain.</summary>
public sealed record AttributesFloatingText(string Text, AttributesType Attribute);
