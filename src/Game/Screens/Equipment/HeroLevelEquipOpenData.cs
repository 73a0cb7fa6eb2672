namespace Starstack.Game;

/// <summary>What the equipment screen is opened with: a hero's slot and what is worn there, 0 for nothing.</summary>
public sealed record HeroLevelEquipOpenData(long CurrentUid, int HeroId, EquipmentType Type);
