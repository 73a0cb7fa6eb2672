namespace Starstack.Game;

/// <summary>What the equipment workshop is opened with: a piece, and the hero whose other pieces stand behind the tabs. Without data it offers all that lies about.</summary>
public sealed record HeroEquipmentWorkshopOpenData(long Uid, int HeroId);
