using Starstack.Tables;

namespace Starstack.Server;

/// <summary>A gift for each of the first seven days on which a player visits.</summary>
sealed class Visits : Feature
{
    public int days;
    public List<int> taken = [];

    /// <summary>Whether the last gift was taken before today, so that the weeks of <see cref="SignIn"/> can begin.</summary>
    public bool over;

    protected override void NewDay()
    {
        over = GiftDays.AreOver(Info());
        days++;
    }

    public override void PushState() => Player.Push(Protocol.Sevenlogin.proto_mod, Protocol.Sevenlogin.seven_login, Info());

    [Handles(Protocol.Sevenlogin.proto_mod, Protocol.Sevenlogin.seven_login)]
    SevenloginGetInfo Info() => new() { logined_days = days, collected_id_list = taken };

    [Handles(Protocol.Sevenlogin.proto_mod, Protocol.Sevenlogin.seven_collect)]
    void Collect(SevenloginCollect ask)
    {
        var gift = Tables.Get<seven_login>(ask.id).OrUnknown();
        TakeOnce(taken, gift.id, GiftDays.Of(Info(), gift.id) == GiftState.Ready, gift.reward, SourceType.SevenDayLoginAcquired);
    }
}
