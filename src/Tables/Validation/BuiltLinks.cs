namespace Starstack.Tables;

/// <summary>Links without a column of their own: the game makes these ids and names from the row's id or another column.</summary>
static class BuiltLinks
{
    public static IEnumerable<Link> Of(ITable row) => row switch
    {
        cat hero => [Link.To<item>("id", hero.id), Link.To<character_resoure>("id", hero.id), Sprite($"icon_{hero.id}")],
        monster monster => [Sprite($"icon_{monster.model}")],
        character_resoure figure =>
        [
            .. new[] { "atk", "atk_hit", "skill", "skill_hit" }.Select(moment => Link.To<sound>("id", $"{figure.id}_{moment}_1")),
            new("id", LinkKind.Attack, null, Content.AttackFileOf(figure.id)),
        ],
        quality_res colour =>
        [
            Sprite($"prop_{colour.id}"), Sprite($"common_prop_base_{colour.id}"), Sprite($"common_prop_stroke_{colour.id}"),
            Sprite($"heroProp_{colour.id}"), Sprite($"iconBagBg_{colour.id}"),
        ],
        cat_career career => [Sprite($"professionType{career.id}")],
        cat_camp camp => [Sprite($"common_icon_birthplace_{camp.id}")],
        level level => Enumerable.Range(1, 3).Select(difficulty => Link.To<level_reward>("id", LevelRewards.Row(level.id, difficulty))),
        equip gear => [Link.To<item>("id", gear.id)],
        equipment gear => [Link.To<item>("id", gear.id)],
        artifact artifact => [Link.To<item>("id", artifact.id)],
        profile_photo photo => [Link.To<item>("id", photo.id)],
        recharge_shop offer => [Link.To<recharge_goods>("id", offer.id)],
        privilege_card card => [Link.To<recharge_goods>("id", card.id)],
        item_effect_supplement helper => [Link.To<item>("id", helper.id)],
        _ => [],
    };

    static Link Sprite(string name) => new("id", LinkKind.Sprite, null, name);
}
