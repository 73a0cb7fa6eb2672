using Starstack.Tables;

namespace Starstack.Game;

/// <summary>More tickets for the temple's trials.</summary>
public sealed class TempleBuyPannel : TicketBuyPanel
{
    protected override int Mode => Openings.Trials;
}
