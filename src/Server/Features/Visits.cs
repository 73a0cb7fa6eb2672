using Starstack.Tables;

namespace Starstack.Server;

/// <summary>Gifts for coming back: the first seven days, then each week, and draws for progress.</summary>
sealed class Visits : Feature
{
    public int days;
    public List<int> taken = [];

    protected override void NewDay() => days++;

    public override void TellNewDay() => Player.Push(Protocol.Sevenlogin.proto_mod, Protocol.Sevenlogin.seven_login, FirstDays());

    [Handles(Protocol.Sevenlogin.proto_mod, Protocol.Sevenlogin.seven_login)]
    SevenloginGetInfo FirstDays() => new() { logined_days = days, collected_id_list = taken };

    [Handles(Protocol.DailySigninGetInfo.proto_mod, Protocol.DailySigninGetInfo.proto_daily_signin_get_info)]
    DailySigninGetInfo Week() => new();

    [Handles(Protocol.ThousandDrawGetInfo.proto_mod, Protocol.ThousandDrawGetInfo.proto_c2s_thousand_draw_get_info)]
    ThousandDrawInfo Draws() => new() { next_reward_id = Tables.All<thousand_draw>().FirstOrDefault()?.id ?? 0 };
}
