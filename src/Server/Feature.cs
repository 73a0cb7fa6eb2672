using System.Text.Json.Serialization;
using Starstack.Tables;

namespace Starstack.Server;

/// <summary>
/// One part of the game on the server: what it keeps of each player, and how it answers. To add one, write one class in
/// one file of Features, and declare what it shares with the game (docs/requests.md):
/// <code>
/// sealed class Lottery : Feature
/// {
///     public int tickets;                                     // public fields are kept, under the class's name
///     protected override void NewDay() => tickets = 3;
///     public override void PushState() => Player.Push(Protocol.Lottery.proto_mod, Protocol.Lottery.proto_info, Info());
///
///     [Handles(Protocol.Lottery.proto_mod, Protocol.Lottery.proto_info)]
///     LotteryInfo Info() => new() { left = tickets };          // the game asks for it when it starts
///
///     [Handles(Protocol.Lottery.proto_mod, Protocol.Lottery.proto_draw)]
///     LotteryReply Draw(LotteryDraw ask)                       // the request's record in, the reply's out; void says {}
///     {
///         Refuse.Unless(tickets > 0, Refusal.UsedUp);          // the player reads why
///         tickets--;
///         Player.Pay(Tables.Goods(SundryRows.LotteryPrice), SourceType.Lottery);   // refuses if they have too few
///         Player.Give([new(Goods.Diamonds, 10)], SourceType.Lottery);   // pushes what changed, ahead of the reply
///         return new() { left = tickets };
///     }
/// }
/// </code>
/// A request takes effect as a whole or not at all: a refusal or a fault anywhere in it leaves every feature as it was, and
/// no reply goes out before all changes are on disk. Requests run one at a time, so handlers never lock. Goods only come and
/// go in parts of the game that are open, see <see cref="HandlesAttribute.Part"/>. Requests without a handler are refused as
/// not possible yet. A renamed field reads what players have under its old name by
/// <code>[JsonInclude] int old { set => renamed = value; }</code>
/// </summary>
abstract class Feature
{
    /// <summary>The feature's current day, and the latest it has seen: players may set their clock back.</summary>
    public int day, latest;

    /// <summary>How far time had been counted when the clock was set back.</summary>
    public long ahead;

    [JsonIgnore]
    public Player Player { get; private set; } = null!;

    protected TableSet Tables => Player.World.Tables;

    protected Calendar Calendar => Player.World.Calendar;

    /// <summary>Seconds since 1970.</summary>
    protected long Now => Calendar.Now;

    /// <summary>Refuses the request if the player hasn't reached a part of the game yet.</summary>
    /// <param name="part">See <see cref="Openings"/>.</param>
    protected void RefuseUnlessOpen(int part) => Refuse.Unless(Player.Get<Functions>().IsOpen(part), Refusal.Locked);

    /// <summary>Pays a one-time reward, if it is due.</summary>
    /// <param name="taken">Those already paid.</param>
    protected void TakeOnce(List<int> taken, int id, bool isDue, int[][] reward, int source)
    {
        Refuse.Unless(!taken.Contains(id), Refusal.AlreadyTaken);
        Refuse.Unless(isDue, Refusal.Locked);
        taken.Add(id);
        Player.Give(Goods.Of(reward), source);
    }

    /// <summary>Takes the price of one more of something: diamonds, or an advert that was watched. Both have a daily limit.</summary>
    /// <param name="paidWith">See <see cref="BuyWith"/>.</param>
    protected void PayForMore(int paidWith, ref int leftForDiamonds, ref int leftForAdverts, itemInfo price, int source)
    {
        Refuse.Unless(paidWith is BuyWith.Diamonds or BuyWith.Advert, Refusal.NotPossible);
        ref int left = ref paidWith == BuyWith.Diamonds ? ref leftForDiamonds : ref leftForAdverts;
        Refuse.Unless(left > 0, Refusal.UsedUp);
        left--;
        if (paidWith == BuyWith.Diamonds) Player.Pay([price], source);
    }

    /// <summary>What a new player starts with.</summary>
    protected virtual void Begin() { }

    /// <summary>
    /// What a new day brings, including the first. Runs once, at the day's first use, however many have passed.
    /// </summary>
    protected virtual void NewDay() { }

    /// <summary>Within <see cref="NewDay"/>: a new week has begun as well.</summary>
    protected bool IsNewWeek =>
        Calendar.WeekOf(Calendar.Today) is var week && week != Calendar.WeekOf(day) && week != Calendar.WeekOf(latest);

    /// <summary>
    /// Within <see cref="NewDay"/>, which runs only once after an absence: how many days have begun since it last ran; 1 if the
    /// clock was set back.
    /// </summary>
    protected int DaysPassed => Math.Max(1, Calendar.Today - (latest < Calendar.Today ? Math.Max(day, latest) : day));

    /// <summary>
    /// The moment to count from. If the clock was set back, that is now; once the clock is right again, it is where counting
    /// had stopped, so that no time counts twice.
    /// </summary>
    protected long CountFrom(long since)
    {
        if (since <= Now) return since < ahead && ahead <= Now ? ahead : since;
        ahead = Math.Max(ahead, since);
        return Now;
    }

    /// <summary>
    /// The player has signed in. What this pushes isn't sent: a game that starts asks for everything, and one that reconnects
    /// gets <see cref="PushMissed"/>.
    /// </summary>
    public virtual void SignedIn() { }

    /// <summary>A day has begun while the player is here, or their machine has slept: push what the game shows.</summary>
    public virtual void PushState() { }

    /// <summary>The game was cut off for a while, and may have missed answers or a new day: push what they would have told it.</summary>
    public virtual void PushMissed() => PushState();

    /// <summary>Whether these goods are kept here; the bag takes what no feature wants.</summary>
    public virtual bool Keeps(item goods) => false;

    /// <summary>How many the player has of something kept here.</summary>
    public virtual int Owned(int id) => 0;

    /// <summary>Adds goods that are kept here, or takes them if the count is negative; pushes the new state.</summary>
    public virtual void Change(List<itemInfo> goods, int source) { }

    /// <summary>Makes a player's feature from its saved text; without one, it is new.</summary>
    public static Feature Of(Player player, Type type, string? text)
    {
        var feature = (Feature)(text == null ? Activator.CreateInstance(type)! : Json.Read(text, type));
        feature.Player = player;
        return feature;
    }

    public void Start() => Begin();

    /// <summary>Runs <see cref="NewDay"/> if today is new to this feature.</summary>
    public void Live(int today)
    {
        if (IsRepeated(day) || IsRepeated(latest)) return;
        NewDay();
        latest = Math.Max(latest, Math.Max(day, today));
        day = today;

        // Players who travel west or correct their clock live through a day again, which has brought its gifts already. A clock
        // that was years ahead doesn't hold back gifts for years.
        bool IsRepeated(int lived) => today <= lived && today >= lived - 2;
    }
}
