using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The colour of a combat number.</summary>
public enum CombatTextType { None, OrangeType, GrayType, BlueType, DarkBlueType, GreenType, PurpleType, RedType }

public enum CombatTextStateType { None, NormalState, MissState, CriticalState, DefenseState }

/// <summary>Where a number flies; anything but left is right.</summary>
public enum CombatTextDirectionType { None, Left, Right }

/// <summary>One line of an attribute's gain.</summary>
public sealed record AttributesFloatingText(string Text, AttributesType Attribute);
