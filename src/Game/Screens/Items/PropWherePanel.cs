using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Shows where an item is found, and leads there. Places that the player can't enter yet aren't listed. What is in the bag
/// comes first: purses and lunch boxes that hold the item, and universal souls if a hero can reach the next quality with them.
/// </summary>
public sealed class PropWherePanel : BasePannel<item>
{
    UICircularScrollView list = null!;
    List<int> showWays = [];
    List<(int Item, Action Act)> atHand = [];

    /// <summary>The hero that universal souls would help.</summary>
    NetHeroBaseInfo? hero;

    protected override void OnCreated()
    {
        Press("blackBg", OnClose);
        list = FindUICircularScrollView("Root/taskList");
        list.Init<JumpCell>((cell, i) =>
        {
            if (i < atHand.Count) cell.Show(atHand[i].Item, atHand[i].Act);
            else cell.UpDateUI(showWays[i - atHand.Count]);
        });
    }

    public override void OnEnable()
    {
        Find<ItemCell>("Root/Go/props").Show(Data.id);
        showWays = [.. Data.get_ways.Where(way => ui_jump.Get(way) is { } row && GameHelp.IsOpenFunctionPanelConfig(row.functionId))];
        hero = HeroLackingOnlyThis();
        atHand = [.. item.All.Where(row => IdleRewards.HeldBy(row) == Data.id && GameHelp.GetPropNum(row.id) > 0).Select(row => (row.id, (Action)(() => ShowInBag(row.id))))];
        if (hero != null) atHand.Insert(0, (Goods.UniversalSoul, UseUniversalSouls));
        SetText("Root/Go/nameText", GameHelp.GetItemName(Data.id));
        Say("Root/Go/desText", Data.des_langId);
        int rows = atHand.Count + showWays.Count;
        SetActive("Root/nowhere", rows == 0);
        list.ResetContentRect();
        list.ShowList(rows);
    }

    NetHeroBaseInfo? HeroLackingOnlyThis()
    {
        var owner = cat.All.FirstOrDefault(row => row.soul_item == Data.id && row.soul_item != 0);
        if (owner == null || Player.Hero(owner.id) is not { } own) return null;
        return !GameHelp.CanHeroQualityUp(own.id) && HeroSteps.ObstacleToNextQuality(TableSet.Current, own, WithUniversalSouls) == null ? own : null;

        int WithUniversalSouls(int id) => Goods.Capped((long)GameHelp.GetPropNum(id) + (id == Data.id ? GameHelp.GetPropNum(Goods.UniversalSoul) : 0));
    }

    /// <summary>Leads to a box in the bag, where the player chooses how many to open.</summary>
    static void ShowInBag(int box)
    {
        GameHelp.GoThere(ui_jump.Get(Openings.Bag)!);
        if (GameUIManager.isVisible(UIModule.AddBagsUI)) GameUIManager.Get<AddBagsUI>()!.ShowItem(box);
    }

    void UseUniversalSouls()
    {
        OnClose();
        var souls = item.Get(Goods.UniversalSoul)!;
        GameUIManager.Open(UIModule.LevelUpUsePropPanel,
            new LevelUpUsePropPanel.OpenData(PopUpsType.SoulProp, hero!.id, Text(souls.name_langId), Text(souls.des_langId)));
    }
}
