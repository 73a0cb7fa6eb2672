namespace Starstack.Tables;

/// <summary>One table as the loader sees it.</summary>
public abstract class TableKind
{
    static readonly Dictionary<Type, TableKind> known = [];

    public abstract Type Type { get; }

    /// <summary>The file's name without extension.</summary>
    public abstract string File { get; }

    /// <summary>Loads the table, see <see cref="TableSet.Load{T}"/>.</summary>
    public abstract void Load(TableSet set);

    /// <summary>
    /// The tables in the order in which the game loads them. Two are listed twice: the second load replaces the first.
    /// </summary>
    public static IReadOnlyList<TableKind> InLoadOrder { get; } =
    [
        Of<cat>(), Of<cat_merge>(), Of<attribute_type>(), Of<character_resoure>(), Of<language>(), Of<monster>(),
        Of<skill>(), Of<attribute_type>(), Of<bag_paging>(), Of<cat_lvup>(), Of<cat_qualup>(), Of<cat_career>(),
        Of<cat_camp>(), Of<temple_test>(), Of<temple_blessing_type>(), Of<temple_catgod>(), Of<temple_catgod_lvup>(),
        Of<shop_type>(), Of<shop_goods>(), Of<team_lvup>(), Of<quality_res>(), Of<recruit_type>(), Of<equip>(),
        Of<level_chapter>(), Of<level_chapter_box>(), Of<equip_skill>(), Of<equip_part>(), Of<item>(),
        Of<skill_effect_res>(), Of<fight_businessman>(), Of<fight_businessman_goods>(), Of<fight_quartermaster>(),
        Of<fight_quartermaster_group>(), Of<fight_random_type>(), Of<buff>(), Of<sundry>(), Of<cat_tofight>(),
        Of<LevelInfo>(), Of<HorizontalLevelInfo>(), Of<AttackStyle>(), Of<level>(), Of<stamina>(), Of<task>(),
        Of<roadblock>(), Of<function_open>(), Of<daily_copy>(), Of<daily_copy_type>(), Of<ui_jump>(), Of<drop_content>(),
        Of<drop_group>(), Of<mail>(), Of<notice>(), Of<function_entrance>(), Of<setting>(), Of<guide>(),
        Of<guide_group>(), Of<plot_content>(), Of<guide_content>(), Of<seven_login>(), Of<map>(), Of<cat_formation>(),
        Of<sound>(), Of<error_code>(), Of<artifact>(), Of<artifact_bonds>(), Of<artifact_strengthen>(),
        Of<artifact_wash>(), Of<artifact_wash_value>(), Of<artifact_production>(), Of<artifact_synthesis>(), Of<tower>(),
        Of<artifact_formation>(), Of<equipment_skill>(), Of<equipment>(), Of<equipment_strengthen>(),
        Of<equipment_synthesis>(), Of<task_progress>(), Of<expedition>(), Of<expedition_event_content>(),
        Of<expedition_event_type>(), Of<level_reward>(), Of<campaign_ui>(), Of<new_gift>(), Of<recharge_price>(),
        Of<recruit_reward>(), Of<temple_trials>(), Of<recharge_goods>(), Of<recharge_shop>(), Of<sensitive_words>(),
        Of<online_reward>(), Of<setting>(), Of<daily_sign_in>(), Of<copy_manage>(), Of<town_institute_science>(),
        Of<town_building_upgrade>(), Of<town>(), Of<town_bounty_mission>(), Of<town_bounty_probability>(),
        Of<effect_type>(), Of<town_recruitment>(), Of<item_effect_supplement>(), Of<rank_total>(), Of<rank_object>(),
        Of<thousand_draw>(), Of<profile_photo>(), Of<arena_rank_add>(), Of<arena_tier>(), Of<arena_robot>(),
        Of<arena_attend_reward>(), Of<gameplay_manage>(), Of<privilege_card>(), Of<privilege_card_effect>(),
        Of<SwichLanguangExel>(),
    ];

    /// <summary>Every table of the game once, in the same order.</summary>
    public static IReadOnlyList<TableKind> All { get; } = [.. InLoadOrder.Distinct()];

    static TableKind Of<T>() where T : class, ITable, new() =>
        known.TryGetValue(typeof(T), out var kind) ? kind : known[typeof(T)] = new Kind<T>();

    sealed class Kind<T> : TableKind where T : class, ITable, new()
    {
        public override Type Type => typeof(T);
        public override string File { get; } = TableFileAttribute.NameOf(typeof(T));
        public override void Load(TableSet set) => set.Load<T>();
    }
}
