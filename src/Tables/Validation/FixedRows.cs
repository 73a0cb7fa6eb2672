namespace Starstack.Tables;

/// <summary>Rows that the game asks for by their ids.</summary>
static class FixedRows
{
    public static void Check(Inspection look)
    {
        look.Fixed<item>(13201, 21001, 21002, 21003, 21011, 21012, 21021, 21022, 21023, 21024, 22001, 22002, 22003,
            22013, 22101, 22121, 22122, 22123, 22124, 22125, 22126, 92001);
        look.Fixed<equip>(91101, 91201, 91301, 91401);
        look.Fixed<quality_res>(1, 2, 3, 4, 5, 6);
        look.Fixed<cat_merge>(1, 2, 3, 4, 5, 6, 7);
        look.Fixed<cat_camp>(1, 2, 3, 4);
        look.Fixed<cat_formation>(2, 3);
        look.Fixed<level>(1101);
        look.Fixed<AttackStyle>(303);
        look.Fixed<fight_random_type>(1, 2, 4);
        look.Fixed<bag_paging>(1, 2, 4, 11);
        look.Fixed<stamina>(1, 2);
        look.Fixed<error_code>(5, 9001005, 9001006, 9001007, 9001008);
        look.Fixed<artifact_wash>(3);
        look.Fixed<recruit_type>(11, 12, 13, 21, 22, 23, 31);
        look.Fixed<shop_type>(1, 2, 3, 4, 5);
        look.Fixed<privilege_card>(103001, 103002, 103003);
        look.Fixed<privilege_card_effect>(2014, 2016, 3011, 3012, 3013);
        look.Fixed<gameplay_manage>(2012, 2013, 2014, 2015, 2031, 2032);
        look.Fixed<campaign_ui>(101, 102, 105);
        look.Fixed<arena_robot>(1001);
        look.Fixed<arena_rank_add>(1, 2, 3);
        look.Fixed<expedition_event_type>(1, 2, 3, 4, 5, 6);
        look.Fixed<HorizontalLevelInfo>(Expeditions.Stations);
        look.Fixed<town>(11, 21, 22, 23, 31, 32, 33);
        look.Fixed<rank_total>(1, 2, 3);
        look.Fixed<setting>(101, 201, 202, 301, 302, 303);
        look.Fixed<notice>(1);
        look.Fixed<daily_sign_in>(7);
        look.Fixed<seven_login>(7);
        look.Fixed<SwichLanguangExel>(1, 2, 3);
        look.Fixed<function_entrance>(101, 102, 103, 104, 105);
        look.Fixed<function_open>(1010, 1011, 1012, 1013, 1020, 1040, 2012, 2013, 2014, 2015, 2020, 2021, 2031, 2032,
            3010, 3030, 3040, 3041, 3042, 3043, 3050, 3051, 3052, 3053, 3056, 3060, 3066, 3070, 3080,
            4010, 4011, 4012, 4013, 4014, 4015, 4016, 4040, 4060, 5010, 5026, 5031, 5036,
            6010, 6020, 6030, 6040, 6050, 6060, 6061);
        look.Fixed<ui_jump>(2014, 4015, 6010, 6061);
        foreach (var id in typeof(SoundIds).GetFields()) look.Fixed<sound>(id.GetRawConstantValue()!);
        look.Fixed<guide_group>(9, 31, 32, 33, 34, 35, 37, 39, 41, 43, 45, 47);
    }
}
