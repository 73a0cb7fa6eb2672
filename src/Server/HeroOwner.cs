using Starstack.Tables;

namespace Starstack.Server;

/// <summary>Gathers what makes a player's heroes strong. Those in a line-up help each other.</summary>
/// <param name="lineUp">The heroes by place; without it, those of the first line-up.</param>
sealed class HeroOwner(Player player, int[]? lineUp = null) : IHeroOwner
{
    readonly Dictionary<int, List<float>> blessings = Blessings.Of(player.World.Tables, player.Get<Temple>().gods);

    public TableSet Tables => player.World.Tables;

    public NetHeroBaseInfo? Hero(int id) => player.Get<Heroes>().owned.Find(hero => hero.id == id);

    public IReadOnlyList<int> LineUp => lineUp ?? player.Get<Heroes>().lineUps[0];

    public IEnumerable<EquipmentObj> Worn(int heroId) => player.Get<Gear>().pieces.Where(piece => piece.hero_id == heroId);

    public IEnumerable<ArtifactObj> Artifacts => Placed.artifact_formation_list
        .Select(slot => Placed.artifact_obj_list.Find(one => one.uid == slot.value)).OfType<ArtifactObj>();

    public IReadOnlyList<int> Bonds => Placed.activated_bonds_id_list;

    public AttributeMap Research => Sciences.OnHeroes(Tables, player.Get<Town>().ScienceLevel);

    public IReadOnlyList<float> Blessing(int kind) => blessings.GetValueOrDefault(kind, []);

    ArtifactInfo Placed => player.Get<Artifacts>().all;
}
