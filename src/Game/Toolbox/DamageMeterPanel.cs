namespace Starstack.Game;

/// <summary>A panel for statistics that shows what its template holds, and does nothing by itself.</summary>
public sealed class DamageMeterPanel : BasePannel;
