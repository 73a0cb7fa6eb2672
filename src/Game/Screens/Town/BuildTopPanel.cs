using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The town: land that can be scrolled below the header, with its houses and what they have made.</summary>
public sealed class BuildTopPanel : BasePannel
{
    const int Coins = 6;
    const double Apart = 0.05, Flying = 0.6;

    BuiildCell[] houses = [];
    PlayerInfoItem top = null!;
    SceneObject hand = null!, coin = null!;

    protected override void OnCreated()
    {
        houses = [.. Object.GetAllInChildren<BuiildCell>()];
        top = Find<PlayerInfoItem>("top");
        (top.stornText, top.woodText, top.ironText) =
            (FindTextMeshPro("stores/stone/Text"), FindTextMeshPro("stores/wood/Text"), FindTextMeshPro("stores/iron/Text"));
        (hand, coin) = (FindGo("land/Viewport/Content/hand"), FindGo("coin"));
        Town.BuildingChanged += OnBuildingChanged;
        Hear(EventName.BuildCollectText, OnCollected);
        Hear([EventName.CoinChange, EventName.BuildingNumAdd, EventName.TempleCatLvChange, EventName.ReshBuildHeroPanelList], ShowHouses);
        Every(1, Tick);
    }

    protected override void OnDestroyed() => Town.BuildingChanged -= OnBuildingChanged;

    public override void OnEnable()
    {
        Object.SetFirst(); // below the tabs, with which it shares a layer
        hand.Active = false;
        top.UpdateUI();
        ShowHouses();
        if (Town.AllBuildingObj.Count == 0) Net.SendTownUnlockBuilding(TownBuildings.CastleId);
        Town.SendTownLogin();
        foreach (int house in Town.AllBuildingObj.Keys) Town.RefreshProduce(house);
    }

    public override void SwitchLanguages() => ShowHouses();

    void OnBuildingChanged(int id)
    {
        if (isEnable) ShowHouses();
    }

    void ShowHouses()
    {
        foreach (var house in houses) house.UpdateUI();
    }

    void Tick()
    {
        foreach (var house in houses) house.Tick();
        EventName.spawnTotalRewardBuildTime.Raise();
    }

    /// <summary>Points at a house.</summary>
    public void PointAt(int houseId) => PointAt(HouseOf(houseId)?.FindGo("plate"));

    /// <summary>Points at what a house has made. If its store is empty, says what it makes every minute.</summary>
    public void PointAtStore(int houseId)
    {
        if (Town.GetOneBuildObjData(houseId) is { item_list.Count: > 0 }) PointAt(HouseOf(houseId)?.Store);
        else GameHelp.ShowTip(TownTexts.Makes, GameHelp.GetItemName(town.Get(houseId)?.building_output ?? 0));
    }

    /// <summary>Scrolls something into view, with the paw pointing at it.</summary>
    void PointAt(SceneObject? goal)
    {
        if (goal == null) return;
        Find<ScrollArea>("land").Reveal(goal);
        hand.Position = goal.ToWorld(new Vector3(0, goal.Box.Rect.Min.Y, 0));
        hand.Active = true;
    }

    /// <summary>Hides the paw once the player has opened or emptied a house.</summary>
    public void StopPointing() => hand.Active = false;

    BuiildCell? HouseOf(int id) => Array.Find(houses, house => house.Id == id);

    /// <summary>Makes collected goods fly from the roof to where they are counted.</summary>
    void OnCollected(int buildingId)
    {
        StopPointing();
        if (town.Get(buildingId) is not { } row || HouseOf(buildingId) is not { } from) return;
        GameSound.PlaySound(SoundIds.Coin);
        var to = FindGo(row.building_output switch
        {
            Goods.Stone => "stores/stone/Image",
            Goods.Wood => "stores/wood/Image",
            Goods.Iron => "stores/iron/Image",
            _ => "top/bg/coinBg/Image",
        });
        for (int i = 0; i < Coins; i++)
        {
            var one = coin.Copy(coin.Parent);
            UIUtils.SetIcon(one.Get<Image>()!, row.building_output);
            one.Position = from.Store.Position;
            one.Active = true;
            one.Stage.Tweens.Sequence(one).Wait(i * Apart).Append(one.MoveTo(to.Position, Flying).Ease(Ease.InBack))
                .Join(one.ScaleTo(0.6f, Flying)).OnDone(one.Destroy);
        }
    }
}
