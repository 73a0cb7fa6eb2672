using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// A house that makes something: its output and store, who lives and works there, and its next level. It opens with the
/// building's id.
/// </summary>
public sealed class AllBuildLevelUpPanel : BasePannel<int>
{
    const int Output = 7312, OtherHousesFirst = 7422, NoBedsLeft = 7423;

    ResourceBuilding works = null!;
    BuildHeroPanelContent posts = null!;

    town House => town.Get(Data) ?? new town();
    BuildingObj Building => Town.GetOneBuildObjData(Data) ?? new BuildingObj { id = Data, lv = 1 };
    town_building_upgrade Step => town_building_upgrade.Get(TownBuildings.Row(Data, Building.lv)) ?? new town_building_upgrade();
    itemInfo? WorkerPrice => TownBuildings.NextWorker(town_recruitment.All, Building.worker_num)?.consume.Items().FirstOrDefault();
    bool HasBeds => Town.CanAddWorker(Building.worker_num, House, Building.lv);
    itemInfo? LevelPrice => Step.upgrade_consume.Items().FirstOrDefault();

    protected override void OnCreated()
    {
        Press(["cover", "go/closeBtn"], OnClose);
        Press("go/BountyHall", () => Town.OpenJumpPanel((int)ResourceType.ExchangeCentre));
        Press("go/output/tipBtn", () => GameUIManager.Open(UIModule.BuildingDetailPanel, Data));
        Press("go/storage/tipBtn", ShowStorageTip);
        Press("go/callWorker/leftBtn", AddWorkers);
        Press("go/levelUp", AddLevel);
        posts = Find<BuildHeroPanelContent>("go/heroContent");
        posts.Chosen = place => GameUIManager.Open(UIModule.BuildHeroPanel, new OpenBuildData(Data, place));
        Hear(EventName.BuildingAddWorker, () =>
        {
            Refresh();
            EventName.completeGuide.Raise(LessonAct.HireHelper);
        });
        Hear([EventName.BuildingUpgrade, EventName.ReshBuildHeroPanelList, EventName.CoinChange, EventName.BuildingNumAdd], Refresh);
        HearRefused<TownUnlockBuilding>(_ => Refresh());
        Every(1, ShowStorage);
    }

    public override void OnInitData(object? datas) => works = new ResourceBuilding((ResourceType)Data);

    public override void OnEnable()
    {
        SetActive("tip", false);
        Find<Purse>("purse").Show(Goods.Gold, LevelPrice?.id ?? Goods.Stone, Goods.Diamonds);
        Refresh();
        ShowStorage();
    }

    void Refresh()
    {
        Find<HouseView>("go/house").UpdateUI(Data);
        posts.UpdateUI(Data);
        SetIcon("go/output/icon", House.building_output);
        SetText("go/output/text", $"{Goods.Rounded(works.CalculateProductionRate()).ToFormattedString()}/{Text(TownTexts.Minute)}");

        SetText("go/callWorker/workers", $"{Building.worker_num} / {Step.worker_number}");
        bool full = Town.isMaxWorkerLevel(Building.worker_num, House), top = Town.isMaxBuildLevel(House, Building.lv);
        Offer("go/callWorker/leftBtn", "go/callWorker/maxText", full, WorkerPrice);
        SetSprite("go/callWorker/leftBtn", HasBeds ? "button-blue" : "button-grey");
        Offer("go/levelUp", "go/maxText", top, LevelPrice);
        var limit = top ? "" : Limit();
        SetText("go/limitText", limit);
        // The price is hidden while something else is missing.
        foreach (var part in (string[])["icon", "text"]) SetActive($"go/levelUp/price/{part}", limit.Length == 0);
    }

    /// <summary>Shows a button with its price, or what replaces it once nothing is left to buy.</summary>
    void Offer(string button, string end, bool atEnd, itemInfo? price)
    {
        SetActive(button, !atEnd);
        SetActive(end, atEnd);
        FindButton(button).Interactable = true;
        if (price != null) Find<CostCell>(button + "/price").Show(price);
    }

    /// <summary>What the house needs besides its price before it can rise.</summary>
    string Limit() => Town.isLimitMainBuild(House, Building.lv) ? Text(OtherHousesFirst, Step.other_building_level)
        : Town.islimitSecondBuild(House, Building.lv) ? TownTexts.CastleAt(Building.lv + 1) : "";

    void ShowStorage()
    {
        int seconds = Math.Min(Building.save_produce_time, works.GetCurrentCapacity() * 60);
        SetText("go/storage/text", GameHelp.FormatCountdown(seconds, showSeconds: true));
    }

    void ShowStorageTip()
    {
        int total = works.GetCurrentCapacity();
        foreach (var (line, minutes) in ((string, int)[])[("added", total - House.save_time), ("own", House.save_time), ("total", total)])
            SetText($"tip/{line}/text", $"{minutes} {Text(TownTexts.Minute)}");
        SetActive("tip", true);
    }

    void AddWorkers()
    {
        if (!HasBeds) GameHelp.ShowTip(NoBedsLeft);
        else if (!Town.isEoughAddWorkerMaterial(Building.worker_num)) GameHelp.ShowPropLanguageTip(WorkerPrice!.id);
        else
        {
            FindButton("go/callWorker/leftBtn").Interactable = false;
            TownDataManger.ScaleBtn(FindGo("go/callWorker/leftBtn"));
            Net.SendTownHireWorker(Data);
        }
    }

    void AddLevel()
    {
        if (Town.isLimitMainBuild(House, Building.lv)) GameHelp.ShowTip(Limit());
        else if (Town.islimitSecondBuild(House, Building.lv)) GameHelp.ShowTip(TownTexts.CastleFirst);
        else if (!Town.isEoughLevelUpMaterial(House, Building.lv)) GameHelp.OpenPropWherePanel(LevelPrice!.id);
        else
        {
            FindButton("go/levelUp").Interactable = false;
            TownDataManger.ScaleBtn(FindGo("go/levelUp"));
            Net.SendTownUpgradeBuilding(Data);
            int gain = (int)(works.NextCalculateProductionRate() - works.CalculateProductionRate());
            Find<DelayedFloatingText>("go/EffectText").PlayAnimation($"{Text(Output)}+{gain}");
        }
    }
}
