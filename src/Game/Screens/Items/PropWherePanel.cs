using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Tells where an item is found, and leads there. Places that the player can't enter yet aren't listed. For the souls that a
/// hero lacks for his next quality, universal ones come first if there are enough.
/// </summary>
public sealed class PropWherePanel : BasePannel<item>
{
    UICircularScrollView list = null!;
    List<int> showWays = [];

    /// <summary>Whom universal souls would help.</summary>
    NetHeroBaseInfo? hero;

    protected override void OnCreated()
    {
        Press("blackBg", OnClose);
        list = FindUICircularScrollView("Root/taskList");
        list.Init((node, number) =>
        {
            var cell = node.Get<JumpCell>()!;
            if (hero == null) cell.UpDateUI(showWays[number - 1]);
            else if (number > 1) cell.UpDateUI(showWays[number - 2]);
            else cell.Show(ConstConfig.iconRoot + item.Get(Goods.UniversalSoul)?.icon, $"{GameHelp.GetItemName(Goods.UniversalSoul)} ×{GameHelp.GetPropNum(Goods.UniversalSoul)}", UseUniversalSouls);
        });
    }

    public override void OnEnable()
    {
        Find<ItemCell>("Root/Go/props").Show(Data.id);
        showWays = [.. Data.get_ways.Where(way => ui_jump.Get(way) is { } row && GameHelp.IsOpenFunctionPanelConfig(row.functionId))];
        hero = WhoLacksOnlyThis();
        SetText("Root/Go/nameText", GameHelp.GetItemName(Data.id));
        Say("Root/Go/desText", Data.des_langId);
        int rows = showWays.Count + (hero == null ? 0 : 1);
        SetActive("Root/nowhere", rows == 0);
        list.ResetContentRect();
        list.ShowList(rows);
    }

    NetHeroBaseInfo? WhoLacksOnlyThis()
    {
        var owner = cat.All.FirstOrDefault(row => row.soul_item == Data.id && row.soul_item != 0);
        if (owner == null || PlayerManager.instance.SelfPlayer.GetCatData(owner.id)?.heroBaseInfo is not { } own) return null;
        return !GameHelp.CanHeroQualityUp(own.id) && HeroSteps.Quality(TableSet.Current, own, WithUniversalSouls) == null ? own : null;

        int WithUniversalSouls(int id) => Goods.Capped((long)GameHelp.GetPropNum(id) + (id == Data.id ? GameHelp.GetPropNum(Goods.UniversalSoul) : 0));
    }

    void UseUniversalSouls()
    {
        OnClose();
        var souls = item.Get(Goods.UniversalSoul)!;
        GameUIManager.Open(UIModule.LevelUpUsePropPanel,
            new LevelUpUsePropOpenData(PopUpsType.SoulProp, hero!.id, LangageContent.GetLangage(souls.name_langId), LangageContent.GetLangage(souls.des_langId)));
    }
}
