using Starstack.Tables;
using static Starstack.Tables.Protocol;

namespace Starstack.Server;

/// <summary>What the institute has researched, and what it is studying: one science at a time.</summary>
sealed partial class Town
{
    public List<ScienceObj> sciences = [];

    /// <summary>The science under research, the seconds that it still takes, and when these were last counted.</summary>
    public int studied, studyLeft;
    public long studySeen;

    public override void PushState()
    {
        Player.Push(GetTownInfo.proto_mod, GetTownInfo.proto_GetTownInfo, Info());
        Player.Push(TownInstituteInfo.proto_mod, TownInstituteInfo.proto_town_institute_get_info, Research());
    }

    [Handles(TownInstituteInfo.proto_mod, TownInstituteInfo.proto_town_institute_get_info)]
    NetRepeatTownInstituteInfo Research() =>
        new() { science_obj_list = sciences, upgrade_science_list = studied == 0 ? [] : [new(StudyLeft(), studied)] };

    [Handles(TownInstituteInfo.proto_mod, TownInstituteInfo.proto_town_institute_upgrade_science)]
    void Study(SendTownInstituteUpgradeInfo ask)
    {
        var institute = FindBuilding(TownBuildings.Institute);
        var row = Tables.Get<town_institute_science>(ask.science_id).OrUnknown();
        int level = ScienceLevel(row.id);
        Refuse.Unless(studied == 0 && level < row.level_max, Refusal.UsedUp);
        Refuse.Unless(Sciences.IsOpen(row, level, ScienceLevel, LevelOf), Refusal.Locked);

        AttributeValue faster = ScienceBonus(Sciences.QuickerResearch, row.group),
            shorter = ScienceBonus(Sciences.ShorterResearch, row.group);
        float efficiency = (Step(institute)?.building_addition ?? 0) / 10000f + HeroesHelp(institute)
            + faster.NumberValue + faster.PercentValue
            + Player.Get<Perks>().Value(PrivilegeCards.Town, PrivilegeCards.QuickerResearch);
        int seconds = Sciences.Time(row, level, efficiency, shorter.NumberValue + shorter.PercentValue);
        var price = Sciences.Price(seconds, Tables.Goods(Sciences.PriceRule)[0]);
        if (price.num > 0) Player.Pay([price], SourceType.Research);
        (studied, studyLeft, studySeen) = (row.id, seconds, Now);
        PushStudy();
    }

    [Handles(TownInstituteInfo.proto_mod, TownInstituteInfo.proto_town_institute_finish_upgrade_science)]
    void Finish(SendTownInstituteUpgradeInfo ask)
    {
        Refuse.Unless(studied != 0 && studied == ask.science_id && StudyLeft() == 0, Refusal.NotPossible);
        studied = 0;
        Learn(ask.science_id, ScienceLevel(ask.science_id) + 1);
    }

    /// <summary>Ends the research with the player's hourglasses, or shortens it by all of them.</summary>
    [Handles(TownInstituteInfo.proto_mod, TownInstituteInfo.proto_town_institute_speedup_upgrade_science)]
    void Hurry(SendTownInstituteSpeedup ask)
    {
        var hourglasses = Tables.Get<sundry>(SpeedUps.Row)!.parameter.Select(id =>
            (id, Tables.Get<item_effect_supplement>(id)!.speed_up_duration)).ToList();
        SpeedUp(new(TownInstituteInfo.proto_mod, ask.science_id, SpeedUps.Choose(StudyLeft(), hourglasses, Player.Owned).Items));
    }

    /// <summary>Shortens the research with hourglasses. If the game names more than the player has, all are used.</summary>
    [Handles(Subdrys.proto_mod, Subdrys.proto_subdry_speedup)]
    void SpeedUp(SendModuleSpeedupInfo ask)
    {
        Refuse.Unless(ask.mod_id == TownInstituteInfo.proto_mod && studied != 0 && studied == ask.target_id && StudyLeft() > 0,
            Refusal.NotPossible);
        var used = Goods.Merged(ask.item_list ?? []).Select(entry => new itemInfo(entry.id, Math.Min(entry.num, Player.Owned(entry.id))))
            .Where(entry => entry.num > 0).ToList();
        Refuse.Unless(used.Count > 0, Refusal.NotEnough);
        long saved = used.Sum(entry => (long)entry.num * Tables.Get<item_effect_supplement>(entry.id).OrUnknown().speed_up_duration);
        Player.Pay(used, SourceType.Research);
        studyLeft = (int)Math.Max(0, studyLeft - saved);
        PushStudy();
    }

    public int ScienceLevel(int id) => sciences.Find(science => science.id == id)?.lv ?? 0;

    /// <summary>For developers: raises a science to its top level.</summary>
    public void Learn(town_institute_science row) => Learn(row.id, row.level_max);

    void Learn(int id, int level)
    {
        CountOutput();
        sciences.RemoveAll(known => known.id == id);
        sciences.Add(new() { id = id, lv = level });
        Player.Push(TownInstituteInfo.proto_mod, TownInstituteInfo.proto_town_institute_science_obj_update,
            new NetRepeatTownInstituteScienceObjInfo { science_obj = sciences[^1] });
    }

    /// <summary>Counts the research up to now, and returns the seconds left.</summary>
    int StudyLeft()
    {
        studyLeft = (int)Math.Max(0, studyLeft - (Now - CountFrom(studySeen)));
        studySeen = Now;
        return studyLeft;
    }

    void PushStudy() => Player.Push(TownInstituteInfo.proto_mod, TownInstituteInfo.proto_town_institute_science_upgrade,
        new NetRepeatTownInstituteScienceUpgradeInfo { science_id = studied, left_time = studyLeft });

    /// <summary>Sums up what sciences of a kind add for one item, building or group of sciences.</summary>
    public AttributeValue ScienceBonus(int kind, int about) => Sciences.Sum(Tables, ScienceLevel, kind, about);
}
