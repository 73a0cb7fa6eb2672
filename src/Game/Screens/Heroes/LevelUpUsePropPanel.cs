using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What items are used for.</summary>
public enum PopUpsType { None = 0, ExpProp = 1, Normal = 2, AwakenProp = 3, SoulProp = 4 }

/// <summary>
/// Turns items into exactly what a hero lacks for its next step, which then follows by itself. The hero's own screen
/// does the same for levels without asking.
/// </summary>
public sealed class LevelUpUsePropPanel : BasePannel<LevelUpUsePropPanel.OpenData>
{
    /// <summary>What the window is opened with: a hero, what it lacks, and the words for it.</summary>
    public sealed record OpenData(PopUpsType popUpsType, int heroId, string title = "", string content = "");

    /// <summary>The item in use.</summary>
    int _currentId;

    int[] Items => Data.popUpsType switch
    {
        PopUpsType.ExpProp => ConstConfig.ExpCommonPropList,
        PopUpsType.AwakenProp => ConstConfig.AwakenPropList,
        PopUpsType.SoulProp => ConstConfig.UpQuailtyPropList,
        _ => [],
    };

    protected override void OnCreated()
    {
        Press("bg/closeBtn", OnClose);
        Press("bg/useBtn", Use);
    }

    public override void OnEnable()
    {
        SetText("bg/titleText", Data.title);
        SetText("bg/tipText", Data.content);
        Select(Items.FirstOrDefault());
    }

    void Select(int item)
    {
        _currentId = item;
        FindGo("bg/rewardContent").ShowCells<ExpPropItem, int>(Items, (cell, id) => cell.UpdateUI(id, id == item, () => Select(id)));
    }

    void Use()
    {
        if (_currentId == 0) return;
        if (Player.Hero(Data.heroId) is { } hero)
        {
            int missing = Missing(hero);
            // The window about a higher quality stays open if nothing is missing, or if there is nothing to use.
            if (Data.popUpsType == PopUpsType.SoulProp && Math.Min(missing, GameHelp.GetPropNum(_currentId)) <= 0) return;
            var kind = Data.popUpsType == PopUpsType.ExpProp ? ConvertPropType.ExpType : ConvertPropType.SoulType;
            GamePropsManager.instance.ExchangeProp(hero.id, _currentId, missing, kind, Data.popUpsType == PopUpsType.AwakenProp);
        }
        OnClose();
    }

    int Missing(NetHeroBaseInfo hero) => Data.popUpsType switch
    {
        PopUpsType.ExpProp => (cat_lvup.Get(hero.lv)?.exp_number ?? 0) - hero.exp,
        PopUpsType.AwakenProp => (cat_lvup.Get(hero.lv)?.soul_number ?? 0) - Souls(hero),
        _ => (cat_qualup.Get(hero.quality)?.soul_number ?? 0) - Souls(hero),
    };

    static int Souls(NetHeroBaseInfo hero) => GameHelp.GetPropNum(cat.Get(hero.id)?.soul_item ?? 0);
}
