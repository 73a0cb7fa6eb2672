namespace Starstack.Game;

/// <summary>What the equipment's details are opened with: a piece that somebody has, or with <paramref name="IsShow"/> just an item.</summary>
public sealed record HeroEquipInfoOpenData(long Uid, EquipmentType Type, int HeroId, bool IsShow, int ItemId);
