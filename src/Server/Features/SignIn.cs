using Starstack.Tables;
using Route = Starstack.Tables.Protocol.DailySigninGetInfo;

namespace Starstack.Server;

/// <summary>Weeks of small gifts. They begin the day after the last gift of <see cref="Visits"/>. Missed days can be made up.</summary>
sealed class SignIn : Feature
{
    /// <summary>The current week's first day.</summary>
    public int start;
    public DailySigninGetInfo week = new();

    protected override void NewDay()
    {
        if (!Player.Get<Visits>().over) return;
        int today = Calendar.Today;
        if (today - start is < 0 or >= GiftDays.Count)
        {
            var forgotten = Tables.All<daily_sign_in>().Where(row => GiftDays.Of(week, row.id) == GiftState.Ready);
            Player.Get<Mail>().SendForgotten(forgotten.SelectMany(row => Goods.Of(row.reward)));
            (start, week) = (today, new());
        }
        week.logined_day_list.Add(today - start + 1);
    }

    public override void PushState() => Player.Push(Route.proto_mod, Route.proto_daily_signin_get_info, Info());

    [Handles(Route.proto_mod, Route.proto_daily_signin_get_info)]
    DailySigninGetInfo Info() => week;

    [Handles(Route.proto_mod, Route.proto_daily_signin_collect)]
    void Collect(DailySigninResingin ask)
    {
        var state = GiftDays.Of(week, ask.day);
        Refuse.Unless(state != GiftState.Taken, Refusal.AlreadyTaken);
        Refuse.Unless(state == GiftState.Ready, Refusal.Locked);
        Take(ask.day, SourceType.DailySignin);
    }

    [Handles(Route.proto_mod, Route.proto_daily_signin_resingin)]
    void MakeUp(DailySigninResingin ask)
    {
        Refuse.Unless(ask.type is MoreFor.Advert or MoreFor.Diamonds, Refusal.NotPossible);
        Refuse.Unless(GiftDays.Of(week, ask.day) == GiftState.Missed, Refusal.NotPossible);
        if (ask.type == MoreFor.Diamonds) Player.Pay([Tables.Goods(SundryRows.MissedDayPrice)[0]], SourceType.DailySigninResingin);
        week.logined_day_list.Add(ask.day);
        Take(ask.day, SourceType.DailySigninResingin);
    }

    void Take(int day, int source)
    {
        week.collected_day_list.Add(day);
        Player.Give(Goods.Of(Tables.Get<daily_sign_in>(day).OrUnknown().reward), source);
    }
}
