using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Shows where an item is found, and leads there. Places that the player can't enter yet aren't listed. Universal souls come
/// first if a hero can reach the next quality with them.
/// </summary>
public sealed class PropWherePanel : BasePannel<item>
{
    UICircularScrollView list = null!;
    List<int> showWays = [];

    /// <summary>The hero that universal souls would help.</summary>
    NetHeroBaseInfo? hero;

    int SoulRows => hero == null ? 0 : 1;

    protected override void OnCreated()
    {
        Press("blackBg", OnClose);
        list = FindUICircularScrollView("Root/taskList");
        list.Init<JumpCell>((cell, i) =>
        {
            if (i < SoulRows) cell.Show(Goods.UniversalSoul, UseUniversalSouls);
            else cell.UpDateUI(showWays[i - SoulRows]);
        });
    }

    public override void OnEnable()
    {
        Find<ItemCell>("Root/Go/props").Show(Data.id);
        showWays = [.. Data.get_ways.Where(way => ui_jump.Get(way) is { } row && GameHelp.IsOpenFunctionPanelConfig(row.functionId))];
        hero = HeroLackingOnlyThis();
        SetText("Root/Go/nameText", GameHelp.GetItemName(Data.id));
        Say("Root/Go/desText", Data.des_langId);
        int rows = SoulRows + showWays.Count;
        SetActive("Root/nowhere", rows == 0);
        list.ResetContentRect();
        list.ShowList(rows);
    }

    NetHeroBaseInfo? HeroLackingOnlyThis()
    {
        var owner = cat.All.FirstOrDefault(row => row.soul_item == Data.id && row.soul_item != 0);
        if (owner == null || Player.Hero(owner.id) is not { } own) return null;
        return !GameHelp.CanHeroQualityUp(own.id)
            && HeroSteps.ObstacleToNextQuality(TableSet.Current, own, WithUniversalSouls) == null ? own : null;

        int WithUniversalSouls(int id) =>
            Goods.Capped((long)GameHelp.GetPropNum(id) + (id == Data.id ? GameHelp.GetPropNum(Goods.UniversalSoul) : 0));
    }

    void UseUniversalSouls()
    {
        OnClose();
        var souls = item.Get(Goods.UniversalSoul)!;
        GameUIManager.Open(UIModule.LevelUpUsePropPanel,
            new LevelUpUsePropPanel.OpenData(PopUpsType.SoulProp, hero!.id, Text(souls.name_langId), Text(souls.des_langId)));
    }
}
