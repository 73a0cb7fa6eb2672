using Starstack.Tables;

namespace Starstack.Server;

/// <summary>Somebody who stands on the lists of the best, and whom others can look up.</summary>
/// <param name="LineUp">His heroes by place, 0 where nobody stands.</param>
/// <param name="Power">What they are worth together.</param>
/// <param name="Level">The last level that he has passed; 0 for none.</param>
sealed record Contestant(long Id, string Name, int Head, int TeamLevel, int Heroes, IReadOnlyList<int> LineUp, int Power, int Level, int Floor)
{
    /// <summary>What makes his heroes strong, as far as others have to know it.</summary>
    public HeroFightQueueObj Team { get; init; } = new();

    public RoleBaseInfo Card => new() { role_id = Id, name = Name, head_id = Head };

    public NetMirrorRoleInfo Profile => new()
    {
        target_id = Id, name = Name, head_id = Head, lv = TeamLevel, hero_num = Heroes, main_level_id = Level, hero_queue_power = Power,
        hero_queue_obj_list = [new() { queue_id = 1, hero_pos_list = [.. LineUp.Select((hero, place) => new iikv(place + 1, hero))] }],
    };

    public static int PowerOf(IHeroOwner owner) =>
        Goods.Rounded(owner.LineUp.Where(id => id != 0).Sum(id => HeroAttributes.Power(owner, id)));
}
