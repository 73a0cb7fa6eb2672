using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The bag, with tabs for items, treasures, souls and gear.</summary>
public sealed class AddBagsUI : BasePannel
{
    const int FirstOrderName = 3211, TakeApart = 3206, NothingToTakeApart = 3228, ChooseFirst = 3229;

    static readonly GameEvent[] Changes =
    [
        EventName.UpdateBagUI, EventName.AddEquipment, EventName.UpdateEquipment, EventName.RemoveEquipment,
        EventName.isReshShenQi, EventName.RemoveArtifact, EventName.reshBagLock,
    ];

    readonly BagType[] tabs = [.. Enum.GetValues<BagType>().OrderBy(tab => BagManger.RowOf(tab)?.sort)];
    UICircularScrollView cells = null!;

    /// <summary>The tab's sort order. The arrow sorts by id instead.</summary>
    int sortType;
    bool? highestFirst;

    static BagManger Bag => BagManger.Instance;
    static bool Choosing => Bag.curMode == BagMode.delete;

    protected override void OnCreated()
    {
        cells = FindUICircularScrollView("Panel/cells");
        cells.Init<BagCell>((cell, i) =>
        {
            cell.Tapped = OnCell;
            cell.Show(Bag.Bag[i]);
        });
        foreach (var (place, tab) in tabs.Index()) Tab($"Panel/tabs/tab{place}", () => OpenTab(tab));
        Press("Panel/closeBtn", OnClose);
        Press("Panel/qualityBtn", () => Sort((sortType + 1) % (BagManger.RowOf(Bag.currentBagTypes)?.sort_options.Length ?? 1), null));
        Press("Panel/arrowBtn", () => Sort(sortType, highestFirst != true));
        Press("Panel/FenJie/fenjieBtn", () =>
        {
            if (Bag.CanTakeApart) Bag.SeleteDeleteItem();
            else GameHelp.ShowTip(NothingToTakeApart);
        });
        Press("Panel/FenJie/SpawnBtn", () => GameUIManager.Open(UIModule.HeroEquipmentWorkshopPanel));
        Press("Panel/isFenJieDestoryGo/quXiaoBtn", QuXiaoFenJie);
        Press("Panel/isFenJieDestoryGo/fenJieDestoryBtn", () =>
        {
            if (Bag.SelectDeleteAllCount > 0) Bag.ShowDeleteItem();
            else GameHelp.ShowTip(ChooseFirst);
        });
        Press("Panel/allSelectFenJieBtn", () => SetActive("Panel/typeBg", !FindGo("Panel/typeBg").Active));
        foreach (int quality in Enumerable.Range(2, 5))
            Press($"Panel/typeBg/quality{quality}", () =>
            {
                SetActive("Panel/typeBg", false);
                Bag.FindQuality(quality);
            });
        Hear(Changes, RefeshBagUI);
    }

    public override void OnEnable()
    {
        FindToggle("Panel/tabs/tab0").IsOn = true;
        OpenTab(tabs[0]);
    }

    public override void OnDisable() => Bag.FenJieSwitch();

    public override void SwitchLanguages() => RefeshBagUI();

    void OpenTab(BagType tab)
    {
        Bag.FenJieSwitch();
        Bag.currentBagTypes = tab;
        (sortType, highestFirst) = (0, null);
        SetActive("blackPanel", false);
        cells.ResetContentRect();
        RefeshBagUI();
    }

    void Sort(int order, bool? highestIdFirst)
    {
        (sortType, highestFirst) = (order, highestIdFirst);
        RefeshBagUI();
    }

    void QuXiaoFenJie()
    {
        Bag.FenJieSwitch();
        RefeshBagUI();
    }

    void RefeshBagUI()
    {
        if (!Choosing) Bag.Open(Bag.currentBagTypes);
        if (highestFirst is { } first) Bag.SortById(first);
        else Bag.Sort(sortType);

        int count = Bag.Bag.Count, chosen = Bag.SelectDeleteAllCount;
        for (int i = 0; i < tabs.Length; i++)
            foreach (var look in (string[])["on/text", "off/white"])
                Say($"Panel/tabs/tab{i}/{look}", BagManger.RowOf(tabs[i])?.name_langId ?? 0);
        SetText("Panel/bagNumCount/text", $"{count}/{BagManger.CapacityOf(Bag.currentBagTypes)}");
        Say("Panel/qualityBtn/text", FirstOrderName + sortType);
        FindImage("Panel/arrowBtn/arrow").Object.LocalAngle = highestFirst == false ? 180 : 0;
        SetActive("Panel/nonTipText", count == 0);
        cells.ShowListKeepPosition(count);

        SetActive("Panel/FenJie", !Choosing);
        SetActive("Panel/isFenJieDestoryGo", Choosing);
        SetActive("Panel/allSelectFenJieBtn", Choosing && count > 0);
        SetActive("Panel/typeBg", false);
        SetSprite("Panel/FenJie/fenjieBtn", Bag.CanTakeApart ? "button-large-blue" : "button-large-grey");
        SetSprite("Panel/isFenJieDestoryGo/fenJieDestoryBtn", chosen > 0 ? "button-large-orange" : "button-large-grey");
        SetText("Panel/isFenJieDestoryGo/fenJieDestoryBtn/text", Text(TakeApart) + (chosen > 0 ? $" ({chosen})" : ""));
    }

    void OnCell(BagData cell)
    {
        if (Choosing) Choose(cell);
        else if (cell.item.use_effect == 0 && cell.uid != 0) OpenPiece(cell);
        else Find<BagItemWindow>("blackPanel").Show(cell, takesApart: false);
    }

    /// <summary>Chooses a cell or takes it back. If it holds several, asks how many.</summary>
    void Choose(BagData cell)
    {
        cell.delectCount = cell.isSelectDelete ? 0 : 1;
        if (cell.isSelectDelete && cell.count > 1) Find<BagItemWindow>("blackPanel").Show(cell, takesApart: true);
        RefeshBagUI();
    }

    static void OpenPiece(BagData cell)
    {
        if (equipment.Get(cell.item.id) is { } row)
            GameUIManager.Open(UIModule.HeroEquipInfoPanel,
                new HeroEquipInfoPanel.OpenData(cell.uid, (EquipmentType)row.group, HeroId: 0, IsShow: true, cell.item.id));
        else GameUIManager.Open(UIModule.ArtifactInfoPanel, new ArtifactInfoPanel.OpenData([cell.uid], IsReward: true, CanLock: true));
    }
}
