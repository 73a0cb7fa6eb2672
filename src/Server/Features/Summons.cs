using Starstack.Tables;
using static Starstack.Tables.Protocol;

namespace Starstack.Server;

/// <summary>Doors that heroes and treasures come through.</summary>
sealed class Summons : Feature
{
    const int FreeDraws = 403; // a row of sundry

    public List<RecruitInfo> doors = [];

    /// <summary>Draws on each door since the player's first day.</summary>
    public Dictionary<int, int> drawn = [];

    protected override void NewDay()
    {
        foreach (var row in Tables.All<recruit_type>())
        {
            var door = doors.Find(door => door.recruit_type == row.id);
            if (door == null) doors.Add(door = new() { recruit_type = row.id });
            door.left_free_times = Draws.HasFree(row) ? Tables.Number(FreeDraws) : 0;
            door.left_ad_free_times = row.free_times_day;
            door.daily_draw_times = 0;
        }
    }

    public override void PushState() => Player.Push(Recruit.proto_mod, Recruit.proto_recruit_get_info, Info());

    [Handles(Recruit.proto_mod, Recruit.proto_recruit_get_info)]
    RecruitGetInfo Info() => new() { type_obj_list = doors };

    /// <summary>Draws once, or ten times. What comes belongs to the player before the game shows it.</summary>
    [Handles(Recruit.proto_mod, Recruit.proto_recruit_draw)]
    RecruitDrawObjInfo Draw(RecruitDrawInfo ask)
    {
        var (row, door) = Open(ask.recruit_type);
        bool several = ask.is_several != 0;
        Refuse.Unless(Draws.HasRoom(row, door, several), Refusal.UsedUp);
        Pay(row, door, (DrawPayment)ask.draw_type, several);
        var (chance, rewards) = (new DoorDraws(Tables, Player.World.Random), new List<RecruitDrawObj>());
        for (int i = 0; i < Draws.Count(several); i++)
            rewards.Add(Entry(chance.Next(row, door, drawn[row.id] = drawn.GetValueOrDefault(row.id) + 1), rewards));
        door.daily_draw_times += rewards.Count;
        Player.Give(rewards.Select(reward => reward.source_item), SourceType.RecruitAcquired);
        if (row.type_group == Draws.Heroes) Player.Get<Tasks>().Count(TaskEvent.DoorsKnocked, rewards.Count);
        Player.Push(Recruit.proto_mod, Recruit.proto_recruit_type_obj_update, new RecruitTypeUpdateObj { recruit_type_obj = door });
        return new() { reward_obj_list = rewards };
    }

    /// <summary>Adds a free draw for a watched advert.</summary>
    [Handles(Recruit.proto_mod, Recruit.proto_recruit_ad_buy_free_times)]
    void AddFree(RecruitAdBuyInfo ask)
    {
        var (_, door) = Open(ask.recruit_type);
        Refuse.Unless(door.left_ad_free_times > 0, Refusal.UsedUp);
        door.left_ad_free_times--;
        door.left_free_times++;
    }

    [Handles(Recruit.proto_mod, Recruit.proto_recruit_set_wish_list)]
    void Wish(RecruitSetWishInfo ask)
    {
        var (row, door) = Open(ask.recruit_type);
        List<int> wishes = [.. (ask.wish_reward_id_list ?? []).Distinct()];
        Refuse.Unless(wishes.Count <= row.wish_number, Refusal.NotPossible);
        Refuse.Unless(wishes.TrueForAll(id =>
            Tables.Get<recruit_reward>(id) is { wish_choose: 1 } wish && wish.recruit_type == row.id), Refusal.Unknown);
        door.wish_reward_id_list = wishes;
    }

    (recruit_type Row, RecruitInfo Door) Open(int id)
    {
        var row = Tables.Get<recruit_type>(id).OrUnknown();
        Refuse.Unless(Draws.Opening(row) is { } opening && Player.Get<Functions>().IsOpen(opening), Refusal.Locked);
        return (row, doors.Find(door => door.recruit_type == id).OrUnknown());
    }

    void Pay(recruit_type row, RecruitInfo door, DrawPayment by, bool several)
    {
        if (Draws.Price(row, by, several) is { } price)
        {
            Player.Pay([price], SourceType.RecruitAcquired);
            return;
        }
        Refuse.Unless(by == DrawPayment.Free && !several && Draws.HasFree(row), Refusal.NotPossible);
        Refuse.Unless(door.left_free_times > 0, Refusal.UsedUp);
        door.left_free_times--;
    }

    /// <summary>Describes a draw for the game. A hero that is owned, or that an earlier draw brought, comes as souls.</summary>
    RecruitDrawObj Entry(recruit_reward reward, List<RecruitDrawObj> before)
    {
        var entry = new RecruitDrawObj { reward_id = reward.id, source_item = new(reward.reward[0], reward.reward[1]) };
        if (Tables.Get<cat>(entry.source_item.id) is { } hero
            && (Player.Owned(hero.id) > 0 || before.Exists(other => other.source_item.id == hero.id)))
            entry.converted_item_list = [new(hero.soul_item, HeroPrices.SoulsOfDouble)];
        return entry;
    }
}
