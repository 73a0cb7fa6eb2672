namespace Starstack.Tables;

/// <summary>
/// Another player's heroes, as the server describes them for a match. <see cref="HeroAttributes"/> works them out like the
/// player's own.
/// </summary>
public sealed class RivalHeroes(TableSet tables, HeroFightQueueObj heroes) : IHeroOwner
{
    readonly Dictionary<int, List<float>> blessings =
        Blessings.Of(tables, heroes.catgod_lv_list.Select(god => KeyValuePair.Create(god.key, god.value)));

    public TableSet Tables => tables;
    public IReadOnlyList<int> LineUp { get; } = [.. heroes.hero_base_obj_list.Select(hero => hero.id)];

    public NetHeroBaseInfo? Hero(int id) =>
        heroes.hero_base_obj_list.Find(hero => hero.id == id) is { } hero ? new() { id = id, lv = hero.lv, quality = hero.quality } : null;

    public IEnumerable<EquipmentObj> Worn(int heroId) =>
        heroes.hero_equipment_obj_list.Select(worn => worn.equipment_obj).Where(piece => piece.hero_id == heroId);
    public IEnumerable<ArtifactObj> Artifacts => heroes.artifact_formation_obj_list.Select(placed => placed.artifact_obj);
    public IReadOnlyList<int> Bonds => heroes.activated_bonds_id_list;
    public AttributeMap Research => Sciences.OnHeroes(tables, id => heroes.science_obj_list.Find(science => science.id == id)?.lv ?? 0);
    public IReadOnlyList<float> Blessing(int kind) => blessings.GetValueOrDefault(kind, []);
}
