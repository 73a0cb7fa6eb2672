using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The box of a floor: what is in it, and whether it can be taken.</summary>
public sealed class TowerRewardBox : ScreenPart
{
    /// <summary>The angle of a chest that is ready to be opened.</summary>
    const float Askew = 8;

    /// <summary>This many items fit; more can be scrolled.</summary>
    const int Few = 3;

    int floorId;

    protected override void OnCreated() => Press("claim", () =>
    {
        // The server's push shows the reward.
        FindButton("claim").Interactable = false;
        Net.SendTowerReward(floorId);
    });

    public void UpdateUI(tower floor)
    {
        floorId = floor.id;
        var state = TowerData.Instance.BoxState(floor);
        bool waits = state == Collection.IsCanCollection;
        UIUtils.SetSprite(Object.Get<Image>(), waits ? "row-current" : "row");
        SetSprite("chest", waits ? "chest-gold" : "chest-silver");
        FindGo("chest").LocalAngle = waits ? Askew : 0;
        SetText("txtTitle", FloorPlan.NameOf(floor.id));
        FindGo("items/Viewport/Content").ShowItems(floor.progress_reward.Items());
        // The row may have shown another floor, and been scrolled there.
        var items = Find<ScrollArea>("items");
        (items.Enabled, items.Position) = (floor.progress_reward.Length > Few, Vector2.UnitY);
        SetActive("claim", waits);
        FindButton("claim").Interactable = true;
        SetActive("locked", state == Collection.NoCanCollection);
        SetActive("taken", state == Collection.IsHaveCollection);
    }
}
