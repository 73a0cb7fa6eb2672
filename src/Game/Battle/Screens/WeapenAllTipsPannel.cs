using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Tells about a piece of gear on the shelf, in a window right above it. The next press on the board closes the window.</summary>
public sealed class WeapenAllTipsPannel : BasePannel<EquipInfo>
{
    const float Above = 64, Edge = 16;

    protected override void OnCreated() => Hear(EventName.closeFireWeapen, OnClose);

    public override void OnEnable()
    {
        var notes = Find<FireDowm>("autoPanel1");
        notes.UpdaTeUI(Data);
        if (AreaManager.instance.getLandAreaTile(Data.landId) is not { } land) return;
        var place = GameHelp.WorldPointToScreenPoint(land.landGo.Position);
        float half = notes.Object.Box.Size.X / 2 + Edge;
        notes.Object.Box.Anchored = new Vector2(Math.Clamp(place.X, half, Camera.Frame.X - half), place.Y + Above);
    }
}
