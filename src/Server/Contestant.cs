using Starstack.Tables;

namespace Starstack.Server;

/// <summary>A player in the rankings, whom others can look up.</summary>
/// <param name="LineUp">The heroes by place, 0 for an empty one.</param>
/// <param name="Power">The line-up's total.</param>
/// <param name="Level">The last level passed; 0 for none.</param>
sealed record Contestant(long Id, string Name, int Head, int TeamLevel, int Heroes, IReadOnlyList<int> LineUp,
    int Power, int Level, int Floor)
{
    /// <summary>What makes a rival's heroes strong; empty for the player.</summary>
    public HeroFightQueueObj Team { get; init; } = new();

    /// <summary>The power of the strongest line-up. Other players have only one.</summary>
    public int Best { get; init; } = Power;

    public RoleBaseInfo Card => new() { role_id = Id, name = Name, head_id = Head };

    public NetMirrorRoleInfo Profile => new()
    {
        target_id = Id, name = Name, head_id = Head, lv = TeamLevel, hero_num = Heroes, main_level_id = Level, hero_queue_power = Power,
        hero_queue_obj_list = [new() { queue_id = 1, hero_pos_list = [.. LineUp.Select((hero, place) => new iikv(place + 1, hero))] }],
    };

    public static int PowerOf(IHeroOwner owner) =>
        Goods.Rounded(owner.LineUp.Where(id => id != 0).Sum(id => HeroAttributes.Power(owner, id)));
}
