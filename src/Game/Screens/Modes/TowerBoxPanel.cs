using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The boxes on some floors of the tower: first those ready to take, then those of the next floors.</summary>
public sealed class TowerBoxPanel : BasePannel
{
    /// <summary>How many locked boxes show at most.</summary>
    const int Next = 5;

    protected override void OnCreated()
    {
        Press("closeBtn", OnClose);
        Hear(EventName.TowerBoxRecive, Refresh);
        HearRefused<TowerRewardLayid>(_ => Refresh());
    }

    public override void OnEnable()
    {
        Refresh();
        Find<ScrollArea>("BoxList").Position = Vector2.UnitY;
    }

    public override void SwitchLanguages() => Refresh();

    void Refresh()
    {
        var boxes = tower.All.Where(floor => floor.progress_reward.Length > 0).ToLookup(TowerData.Instance.BoxState);
        tower[] shown = [.. boxes[Collection.IsCanCollection], .. boxes[Collection.NoCanCollection].Take(Next)];
        // Near the top of the tower, boxes already taken fill the list.
        shown = [.. shown, .. boxes[Collection.IsHaveCollection].TakeLast(Next - shown.Length)];
        FindGo("BoxList/Viewport/Content").ShowCells<TowerRewardBox, tower>(shown, (row, floor) => row.UpdateUI(floor));
    }
}
