using Starstack.Tables;
using static Starstack.Tables.Protocol;

namespace Starstack.Server;

/// <summary>
/// The town's notice board: missions on offer, and cats away on one. Each mission costs a note, and a day brings only a few.
/// </summary>
sealed class BountyHall : Feature
{
    const int Offered = 5;

    public List<MissionObj> missions = [];

    /// <summary>The number of the newest mission; none is used twice.</summary>
    public int newest;

    /// <summary>Notes bought and boards changed for gold today, and whether today's notes have been handed out.</summary>
    public int bought, changed;
    public bool supplied;

    /// <summary>Notes left over from earlier days: only these count against today's, not any bought since.</summary>
    public int saved;

    protected override void NewDay()
    {
        (bought, changed, supplied, saved) = (0, 0, false, Player.Get<Bag>().Owned(Bounties.Paper));
        Offer([]);
    }

    /// <summary>Also hands out the day's notes: before they see the board, players wouldn't know what these are for.</summary>
    [Handles(TownBounty.proto_mod, TownBounty.proto_town_bounty_get_info)]
    TownBountyGetInfo Info()
    {
        RefuseUnlessOpen(Openings.Bounties);
        int missing = Bounties.PapersOfADay - saved;
        if (!supplied && missing > 0) Player.Give([new(Bounties.Paper, missing)], SourceType.BountyPaper);
        supplied = true;
        return BoardInfo();
    }

    [Handles(TownBounty.proto_mod, TownBounty.proto_town_bounty_buy_survey_paper)]
    void BuyPaper(TownBountyBuyType ask)
    {
        Refuse.Unless(ask.buy_type is BuyWith.Diamonds or BuyWith.Advert, Refusal.NotPossible);
        Refuse.Unless(bought < Tables.Number(Bounties.PurchaseLimit), Refusal.UsedUp);
        bought++;
        if (ask.buy_type == BuyWith.Diamonds) Player.Pay(Tables.Goods(Bounties.PaperPrice), SourceType.BountyPaper);
        Player.Give([new(Bounties.Paper, 1)], SourceType.BountyPaper);
    }

    [Handles(TownBounty.proto_mod, TownBounty.proto_town_bounty_refresh_mission)]
    void Change(TownBountyRefreshType ask)
    {
        Refuse.Unless(ask.refresh_type is BuyWith.Diamonds or BuyWith.Gold, Refusal.NotPossible);
        if (ask.refresh_type == BuyWith.Gold) Refuse.Unless(changed++ < Tables.Number(Bounties.GoldLimit), Refusal.UsedUp);
        Player.Pay(Tables.Goods(ask.refresh_type == BuyWith.Gold ? Bounties.NewForGold : Bounties.NewForDiamonds), SourceType.NewBounties);
        Offer([.. missions.Select(mission => mission.mission_id)]);
        Player.Push(TownBounty.proto_mod, TownBounty.proto_town_bounty_get_info, BoardInfo());
    }

    [Handles(TownBounty.proto_mod, TownBounty.proto_town_bounty_start_mission)]
    TownBountyMissionInfo Start(TownBountyStartMission ask)
    {
        List<int> cats = [.. (ask.hero_list ?? []).Distinct()];
        Refuse.Unless(cats.Count is > 0 and <= Bounties.Places, Refusal.NotPossible);
        var owned = Player.Get<Heroes>().owned;
        Refuse.Unless(cats.TrueForAll(cat => owned.Exists(hero => hero.id == cat)), Refusal.Unknown);
        Refuse.Unless(!missions.Exists(other => other.hero_list.Intersect(cats).Any()), Refusal.NotPossible);
        var mission = ask.mission_index == 0 ? Add(Bounties.Always) : Find(ask.mission_index);
        Refuse.Unless(!mission.IsUnderWay, Refusal.AlreadyTaken);
        Player.Pay([new(Bounties.Paper, 1)], SourceType.Bounty);
        (mission.finish_timestamp, mission.hero_list) = ((int)Now, cats);
        return new() { mission_obj = mission };
    }

    [Handles(TownBounty.proto_mod, TownBounty.proto_town_bounty_finish_mission)]
    TownBountyRewardInfo Finish(TownBountyFinishMission ask)
    {
        var mission = Find(ask.mission_index);
        var row = Tables.Get<town_bounty_mission>(mission.mission_id).OrUnknown();
        Refuse.Unless(mission.IsUnderWay, Refusal.NotPossible);
        if (Bounties.StateOf(mission, row, Now) == BountyType.BountyIng)
        {
            Refuse.Unless(ask.finish_type is BuyWith.Diamonds or BuyWith.Advert, Refusal.Locked);
            int price = Bounties.PriceOfEnding(Bounties.SecondsLeft(mission, row, Now), Tables.Goods(Bounties.HourPrice)[0].num);
            if (ask.finish_type == BuyWith.Diamonds && price > 0) Player.Pay([new(Goods.Diamonds, price)], SourceType.Bounty);
        }
        missions.Remove(mission);
        var reward = Bounties.Reward(Tables, row, mission.hero_list);
        Player.Give(reward, SourceType.Bounty);
        return new() { item_list = reward };
    }

    /// <summary>Pushes the missions under way: the town shows above the hall's roof when a cat is back.</summary>
    public void PushMissionsUnderWay()
    {
        foreach (var mission in missions.Where(mission => mission.IsUnderWay))
            Player.Push(TownBounty.proto_mod, TownBounty.proto_town_bounty_mission_update,
                new TownBountyMissionInfo { mission_obj = mission });
    }

    /// <summary>Describes the board, with the missions under way first.</summary>
    TownBountyGetInfo BoardInfo()
    {
        // A clock that was set back doesn't keep cats away for longer.
        foreach (var mission in missions) mission.finish_timestamp = (int)Math.Min(mission.finish_timestamp, Now);
        return new()
        {
            survey_paper = Player.Owned(Bounties.Paper), left_diamond_buy_times = Tables.Number(Bounties.PurchaseLimit) - bought,
            left_coin_refresh_times = Tables.Number(Bounties.GoldLimit) - changed,
            mission_obj_list = [.. missions.OrderBy(mission => !mission.IsUnderWay)], next_refresh_timestamp = Now + Calendar.UntilTomorrow,
            hero_list = [.. missions.SelectMany(mission => mission.hero_list).Select(cat => new iikv(0, cat))],
        };
    }

    /// <summary>Replaces the missions that aren't under way. A higher castle gets better ones.</summary>
    /// <param name="known">Missions to offer only if there are no others: players who pay for new ones get new ones.</param>
    void Offer(List<int> known)
    {
        missions.RemoveAll(mission => !mission.IsUnderWay);
        int castle = Math.Max(1, Player.Get<Town>().LevelOf(TownBuildings.CastleId));
        var chances = Tables.All<town_bounty_probability>().Last(row => row.castle_level <= castle).weight;
        for (int i = 0; i < Offered; i++)
        {
            var left = Tables.All<town_bounty_mission>()
                .Where(row => row.id != Bounties.Always && !missions.Exists(mission => mission.mission_id == row.id))
                .GroupBy(row => known.Contains(row.id)).OrderBy(group => group.Key).Take(1).SelectMany(group => group)
                .ToLookup(row => row.quality);
            int[][] possible = [.. chances.Where(chance => chance[1] > 0 && left.Contains(chance[0]))];
            if (possible.Length == 0) break;
            var lots = left[Player.World.Random.Pick(possible, chance => chance[1])[0]].ToList();
            Add(lots[Player.World.Random.Next(lots.Count)].id);
        }
    }

    MissionObj Add(int row)
    {
        missions.Add(new() { index = ++newest, mission_id = row });
        return missions[^1];
    }

    MissionObj Find(int index) => missions.Find(mission => mission.index == index).OrUnknown();
}
