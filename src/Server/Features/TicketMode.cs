using Starstack.Tables;

namespace Starstack.Server;

/// <summary>Base of side modes that are played with tickets of their own.</summary>
/// <param name="mode">Their row in <see cref="gameplay_manage"/>.</param>
abstract class TicketMode(int mode) : Feature
{
    public int tickets, leftForDiamonds, leftForAdverts;

    protected gameplay_manage Rules => Tables.Get<gameplay_manage>(mode)!;

    protected override void NewDay()
    {
        Refill();
        (leftForDiamonds, leftForAdverts) = (Rules.buy_times, Rules.ad_times);
    }

    /// <summary>Hands out a new day's tickets. A mode whose tickets are restored over time hands out none.</summary>
    protected virtual void Refill() => tickets = Math.Max(tickets, Rules.ticket_limit);

    public override bool Keeps(item goods) => goods.id == Rules.ticket;

    public override int Owned(int id) => tickets;

    public override void Change(List<itemInfo> goods, int source)
    {
        tickets = Goods.Capped((long)tickets + goods[0].num);
        PushTickets();
    }

    /// <summary>Sells more tickets, a few times a day.</summary>
    protected void Buy(int paidWith, int source)
    {
        PayForMore(paidWith, ref leftForDiamonds, ref leftForAdverts, new(Rules.purchase_cost[0], Rules.purchase_cost[1]), source);
        Player.Give([new(Rules.ticket, Rules.buy_number)], source);
    }

    /// <summary>Takes the ticket of a fight, when it ends, or of one step of a walk.</summary>
    protected void TakeTicket(int source) => Player.Pay([new(Rules.ticket, Rules.ticket_cost)], source);

    /// <summary>
    /// Pays for a won fight. Returns what it pays each time, including random drops, and what it pays only the first time.
    /// </summary>
    protected (List<itemInfo> Always, List<itemInfo> First) Win(IEnumerable<itemInfo> reward, int[][] drops, int[][] first, int source)
    {
        var (always, once) = (Goods.Merged([.. reward, .. drops.SelectMany(drop => Player.World.Random.Drop(Tables, drop[0]))]),
            Goods.Merged(Goods.Of(first)));
        Player.Give([.. always, .. once], source);
        return (always, once);
    }

    protected abstract void PushTickets();
}
