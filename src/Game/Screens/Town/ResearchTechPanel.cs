using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The three trees of sciences. Only one science is studied at a time.</summary>
public sealed class ResearchTechPanel : BasePannel
{
    const int Trees = 3, Locked = 1723, Time = 1558, HoursAndMinutes = 7374, AtTop = 3433, Busy = 7377;
    const float Paper = 268, LongPaper = 390, Above = 80;

    int tree, selected;

    static int Studied => Player.techInProgressId;
    static itemInfo MinutePrice => (sundry.Get(Sciences.PriceRule)?.parameter_3).Items().FirstOrDefault() ?? new itemInfo(Goods.Gold, 0);

    protected override void OnCreated()
    {
        Press(["cover", "Root/btnClose"], OnClose);
        foreach (int number in Enumerable.Range(1, Trees))
            Tab($"Root/tabParent/tab{number}", () =>
            {
                if (tree != number) ShowTree(number);
            });
        Press("Root/btnResearch", Research);
        Press("Root/btnSpeedUp", () => GameUIManager.Open(UIModule.ItemBoostPanel, selected));
        Press("Root/btnComplete", () => Net.SendTownInstituteFinish(selected));
        Hear([EventName.TechResearch, EventName.TechResearchComplete, EventName.ServerTechResearchTimeChange, EventName.CoinChange],
            Refresh);
        HearRefused<SendTownInstituteUpgradeInfo>(_ => Refresh());
        Every(1, Refresh);
    }

    /// <summary>Opens at the tree where something is studied.</summary>
    public override void OnEnable()
    {
        Find<Purse>("purse").Show(Goods.Gold, Goods.Diamonds, sundry.Get(SpeedUps.Row)?.parameter.At(1) ?? 0);
        int first = town_institute_science.Get(Studied)?.group ?? 1;
        FindToggle($"Root/tabParent/tab{first}").IsOn = true;
        ShowTree(first);
    }

    public override void OnDisable() => EventName.CloseResearchTechPanel.Raise();

    /// <summary>Selects the science that is studied in this tree, or the first that can still rise.</summary>
    void ShowTree(int number)
    {
        tree = number;
        var rows = Layers().SelectMany(layer => GameHelp.GetUpgradeData(tree, layer)!).ToList();
        selected = (rows.Find(row => row.id == Studied) ?? rows.Find(row => Player.TechLevel(row.id) < row.level_max)
            ?? rows.FirstOrDefault())?.id ?? 0;
        Refresh();
        // Scrolls the selected science's layer to the top, below a bit of the previous layer.
        var list = Find<ScrollArea>("Root/tree");
        list.Position = Vector2.UnitY;
        float below = list.Content!.Box.Height - list.Object.Box.Height,
            layer = FindRectTransform("Root/tree/Viewport/Content/layer").Height;
        float way = layer * ((town_institute_science.Get(selected)?.layer ?? 1) - 1) - Above;
        if (below > 0) list.Position = new(0, 1 - Math.Clamp(way / below, 0, 1));
    }

    IEnumerable<int> Layers() => Enumerable.Range(1, 100).TakeWhile(layer => GameHelp.GetUpgradeData(tree, layer) != null);

    void Refresh()
    {
        FindGo("Root/tree/Viewport/Content")
            .ShowCells<TechGroupItem, int>(Layers(), (cell, layer) => cell.UpdateUI(tree, layer, selected, Select));
        int finished = GameHelp.IsResearchComplete() ? town_institute_science.Get(Studied)?.group ?? 0 : 0;
        for (int i = 1; i <= Trees; i++) SetActive($"Root/tabParent/tab{i}/dot", i == finished);
        if (town_institute_science.Get(selected) is { } row) ShowSelected(row);
    }

    void Select(int science)
    {
        selected = science;
        Refresh();
    }

    void ShowSelected(town_institute_science row)
    {
        int level = Player.TechLevel(row.id), seconds = (int)GameHelp.GetTechResearchTime(row.id);
        bool open = Player.IsTechOpen(row), top = level >= row.level_max, busy = row.id == Studied,
            done = busy && GameHelp.IsResearchComplete();
        SetSprite("Root/explain/frame/icon", ConstConfig.TechIconRoot + row.icon_res);
        SetText("Root/explain/frame/level", $"{level}/{row.level_max}");
        SetText("Root/explain/txtName", TechTexts.Name(row) + (open ? "" : $" <color=#a97c55>{Text(Locked)}</color>"));
        SetText("Root/explain/effect/text", top ? TechTexts.Effect(row, level) : TechTexts.Gain(row, level));
        // A locked science's needs also take up the place of the buttons.
        FindRectTransform("Root/paper").Height = open ? Paper : LongPaper;
        SetActive("Root/explain/time", open && !top);
        var time = busy
            ? GameHelp.FormatSecondsToHMSRounded(Player.GetTechTimeLeft(row.id)) : Text(HoursAndMinutes, seconds / 3600, seconds / 60 % 60);
        SetText("Root/explain/time/text", LangageContent.Named(Time, time));
        FindGo("Root/explain/needs").ShowCells<Label, string>(open ? [] : Needs(row, level), (label, line) => label.Text = line);

        SetActive("Root/btnResearch", open && !top && !busy);
        SetActive("Root/btnSpeedUp", busy && !done);
        SetActive("Root/btnComplete", done);
        SetText("Root/txtState", top ? Text(AtTop) : "");
        FindButton("Root/btnResearch").Interactable = !Answers.Awaits<SendTownInstituteUpgradeInfo>();
        Find<CostCell>("Root/btnResearch/price").Show(Sciences.Price(seconds, MinutePrice));
    }

    /// <summary>What a locked science needs: met in green, missing in red.</summary>
    static IEnumerable<string> Needs(town_institute_science row, int level)
    {
        foreach (var (science, need) in Sciences.Needs(row, level))
            yield return Line(TownTexts.AtLevel, TechTexts.Name(town_institute_science.Get(science)!), Player.TechLevel(science), need);
        foreach (var front in row.front_building)
        {
            var (building, need) = (front.At(0), front.At(1));
            yield return Line(TownTexts.NeedsBuilding, Text(town.Get(building)?.name_id ?? 0), Town.LevelOf(building), need);
        }

        static string Line(int text, string name, int has, int need) => $"{Text(text, name, need)} ({Inks.OwnedOf(has, need)})";
    }

    void Research()
    {
        var price = Sciences.Price((int)GameHelp.GetTechResearchTime(selected), MinutePrice);
        if (!GameHelp.CanAfford(price)) GameHelp.ShowPropLanguageTip(price.id);
        else if (Studied != 0) GameHelp.ShowTip(Busy);
        else
        {
            FindButton("Root/btnResearch").Interactable = false;
            Net.SendTownInstituteUpgrade(selected,
                (Town.GetHeroUpBuildSlots(TownBuildings.Institute) ?? [])
                    .Select(post => (post.hero_id, GameHelp.GetSingleCatResearchEfficiency(post.hero_id))));
        }
    }
}
