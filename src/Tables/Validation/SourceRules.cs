namespace Starstack.Tables;

/// <summary>What players need must come from somewhere, and from the places where they are sent for it.</summary>
static class SourceRules
{
    /// <summary>The <see cref="ui_jump.ui_type"/> of jumps to the second shop. Other jumps to shops lead to the first.</summary>
    const int NightMarket = 34;

    public static void Check(Inspection look)
    {
        var given = look.Everything.SelectMany(Gains).ToHashSet();
        var places = look.All<ui_jump>().ToDictionary(place => place.id, place => RowsOf(look, place).SelectMany(Gains).ToHashSet());
        look.Each<item>(row =>
        {
            look.Must(row.type is not (ItemTypes.Thing or ItemTypes.Gear or ItemTypes.Soul) || IsIn(given), row, "id",
                "players can't get this item anywhere");
            foreach (int way in row.get_ways)
                look.Must(places.GetValueOrDefault(way) is not { } goods || IsIn(goods), row, nameof(row.get_ways),
                    $"the item isn't found where ui_jump {way} leads");

            // A duplicate hero leaves its soul.
            bool IsIn(HashSet<int> goods) => goods.Contains(row.id) || row.type == ItemTypes.Soul && goods.Contains(row.convert_id);
        });
    }

    static IEnumerable<int> Gains(ITable row) => row switch
    {
        recruit_reward behindDoor => behindDoor.reward.Take(1),
        drop_content met => met.content.Select(entry => entry[0]),
        equipment_synthesis merged => [merged.equip_finish],
        artifact_synthesis merged => [merged.artifact_finish],
        artifact_production made => made.artifact_finish,
        _ => from column in Column.Of(row.GetType())
             where column.Items && !column.Price
             from int[] pair in column.Lists(row)
             select pair[0],
    };

    /// <summary>What a place gives. Of parts of the game not named here, only the town's buildings give anything.</summary>
    static IEnumerable<ITable> RowsOf(Inspection look, ui_jump place) => place.functionId switch
    {
        Openings.Campaign =>
            [.. look.All<level_reward>(), .. look.All<level_chapter_box>(), .. look.All<thousand_draw>(), .. look.All<stamina>()],
        Openings.IdleChest => look.All<level>(),
        Openings.Tower => look.All<tower>(),
        Openings.CoinCopy or Openings.ExperienceCopy => look.All<daily_copy>().Where(row => CopySteps.Mode(row.type) == place.functionId),
        Openings.Trials => look.All<temple_trials>(),
        // Medals are won here, and the shop for them is next door.
        Openings.Arena =>
            [.. look.All<arena_tier>(), .. look.All<arena_attend_reward>(),
                .. Sold(look).Where(row => row.price is [[Goods.RingMedals, _], ..])],
        Openings.Expedition => look.All<drop_content>(),
        Openings.Summons => look.All<recruit_reward>().Where(row => look.Get<recruit_type>(row.recruit_type)?.type_group == Draws.Heroes),
        Openings.TreasureBox =>
            look.All<recruit_reward>().Where(row => look.Get<recruit_type>(row.recruit_type)?.type_group == Draws.Treasures),
        Openings.Artifacts => [.. look.All<artifact_production>(), .. look.All<artifact_synthesis>()],
        Openings.Workshop => look.All<equipment_synthesis>(),
        Openings.Shop => Sold(look).Where(row => row.shop_id == (place.ui_type == NightMarket ? 2 : 1)),
        Openings.DiamondShop => look.All<recharge_shop>(),
        Openings.SignIn => [.. look.All<seven_login>(), .. look.All<daily_sign_in>()],
        Openings.DailyTasks => TasksOf(look, task.Daily),
        Openings.WeeklyTasks => TasksOf(look, task.Weekly),
        Openings.Achievements => TasksOf(look, task.Achievement),
        Openings.Temple => TasksOf(look, task.Temple),
        _ => look.All<town_building_upgrade>().Where(row => look.Get<town>(row.building_id)?.function_id == place.functionId),
    };

    static IEnumerable<shop_goods> Sold(Inspection look) =>
        look.All<shop_goods>().Where(row => row.hide == 0 && look.Get<shop_type>(row.shop_id)?.hide == 0);

    static IEnumerable<ITable> TasksOf(Inspection look, int module) =>
        [.. look.All<task>().Where(row => row.module_type == module), .. look.All<task_progress>().Where(row => row.module_type == module)];
}
