using System.Text.Json.Serialization;
using Starstack.Tables;

namespace Starstack.Server;

/// <summary>
/// One part of the game as the server knows it: what it keeps of a player, and how it answers. To add one, write one
/// class in one file of Features; nothing else changes:
/// <code>
/// sealed class Lottery : Feature
/// {
///     public int tickets;                                     // public fields are kept, under the class's name
///     protected override void NewDay() => tickets = 3;
///
///     [Handles(Protocol.Lottery.proto_mod, Protocol.Lottery.proto_draw)]
///     LotteryReply Draw(LotteryDraw ask)                       // the request's record in, the reply's out; void says {}
///     {
///         Refuse.Unless(tickets > 0, Refusal.UsedUp);          // the player reads why
///         tickets--;
///         Player.Give([new(Goods.Diamonds, 10)], SourceType.Lottery);   // pushes what changed, ahead of the reply
///         return new() { left = tickets };
///     }
/// }
/// </code>
/// A request works as a whole or not at all: a refusal or a fault anywhere in it leaves every feature as it was, and no
/// reply goes out before all changes are on disk. One request runs at a time, so handlers never lock. Goods come and
/// go only in parts of the game that are open, see <see cref="HandlesAttribute.Part"/>. Requests without a handler are refused as not
/// possible yet. A field that players have under an old name finds it by
/// <code>[JsonInclude] int old { set => renamed = value; }</code>
/// </summary>
abstract class Feature
{
    /// <summary>The day that the feature lives in, and the latest that it has seen: clocks are set back, and right again.</summary>
    public int day, latest;

    /// <summary>Where counting stood when the clock was set back.</summary>
    public long ahead;

    [JsonIgnore]
    public Player Player { get; private set; } = null!;

    protected TableSet Tables => Player.World.Tables;

    protected Calendar Calendar => Player.World.Calendar;

    /// <summary>Seconds since 1970.</summary>
    protected long Now => Calendar.Now;

    /// <summary>Ends a request for a part of the game that the player hasn't come to yet.</summary>
    /// <param name="part">See <see cref="Openings"/>.</param>
    protected void RefuseUnlessOpen(int part) => Refuse.Unless(Player.Get<Functions>().IsOpen(part), Refusal.Locked);

    /// <summary>Pays a reward that can be had once, if it is due.</summary>
    /// <param name="taken">Those that the player has had.</param>
    protected void TakeOnce(List<int> taken, int id, bool isDue, int[][] reward, int source)
    {
        Refuse.Unless(!taken.Contains(id), Refusal.AlreadyTaken);
        Refuse.Unless(isDue, Refusal.Locked);
        taken.Add(id);
        Player.Give(Goods.Of(reward), source);
    }

    /// <summary>Takes what one more of something costs: diamonds, or an advert that was watched. Each can be had so often a day.</summary>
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
    /// What a new day brings, the first one too. Runs as soon as anything of that day asks for the feature: once, however many days
    /// have passed since the last.
    /// </summary>
    protected virtual void NewDay() { }

    /// <summary>Within <see cref="NewDay"/>: a new week has begun as well.</summary>
    protected bool IsNewWeek => Calendar.WeekOf(Calendar.Today) is var week && week != Calendar.WeekOf(day) && week != Calendar.WeekOf(latest);

    /// <summary>
    /// Within <see cref="NewDay"/>, which runs once for all of an absence: how many days have begun since it last ran. A clock that was
    /// set back has begun one.
    /// </summary>
    protected int DaysPassed => Math.Max(1, Calendar.Today - (latest < Calendar.Today ? Math.Max(day, latest) : day));

    /// <summary>
    /// The moment from which on something counts. When the clock was set back it counts from now on, and once that is right again
    /// from where it stood, so that no time counts twice.
    /// </summary>
    protected long Mended(long since)
    {
        if (since <= Now) return since < ahead && ahead <= Now ? ahead : since;
        ahead = Math.Max(ahead, since);
        return Now;
    }

    /// <summary>The player has come; what this pushes isn't sent, since the game asks for everything anyway.</summary>
    public virtual void SignedIn() { }

    /// <summary>A day has begun while the player is here, or his machine has slept: push what the game shows of it.</summary>
    public virtual void TellNewDay() { }

    /// <summary>The game has lost the line for a while, and perhaps answers or the beginning of a day with it: push what they may have told.</summary>
    public virtual void TellAgain() => TellNewDay();

    /// <summary>Whether these goods are kept here; the bag takes what no feature wants.</summary>
    public virtual bool Keeps(item goods) => false;

    /// <summary>How many there are of goods that are kept here.</summary>
    public virtual int Owned(int id) => 0;

    /// <summary>Goods that are kept here come (or go, with a count below zero); pushes the new state.</summary>
    public virtual void Change(List<itemInfo> goods, int source) { }

    /// <summary>Ties the feature to its player; without a text it is a new player's.</summary>
    public static Feature Of(Player player, Type type, string? text)
    {
        var feature = (Feature)(text == null ? Activator.CreateInstance(type)! : Json.Read(text, type));
        feature.Player = player;
        return feature;
    }

    public void Start() => Begin();

    public void Live(int today)
    {
        if (IsRepeated(day) || IsRepeated(latest)) return;
        NewDay();
        latest = Math.Max(latest, Math.Max(day, today));
        day = today;

        // Who travels west, or corrects his clock, lives through a day again: it has brought its gifts already. A clock that was
        // years ahead doesn't hold them back for years.
        bool IsRepeated(int lived) => today <= lived && today >= lived - 2;
    }
}
