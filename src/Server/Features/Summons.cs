using Starstack.Tables;

namespace Starstack.Server;

/// <summary>Doors that heroes and treasures come through.</summary>
sealed class Summons : Feature
{
    const int FreeDraws = 403;

    public List<RecruitInfo> doors = [];

    protected override void NewDay()
    {
        foreach (var row in Tables.All<recruit_type>())
        {
            var door = doors.Find(door => door.recruit_type == row.id);
            if (door == null) doors.Add(door = new() { recruit_type = row.id });
            door.left_free_times = Draws.HasFree(row) ? Tables.Get<sundry>(FreeDraws)!.parameter[0] : 0;
            door.left_ad_free_times = row.free_times_day;
            door.daily_draw_times = 0;
        }
    }

    public override void TellNewDay() => Player.Push(Protocol.Recruit.proto_mod, Protocol.Recruit.proto_recruit_get_info, Info());

    [Handles(Protocol.Recruit.proto_mod, Protocol.Recruit.proto_recruit_get_info)]
    RecruitGetInfo Info() => new() { type_obj_list = doors };
}
