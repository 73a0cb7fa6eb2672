using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What cat coins buy: cats, and places for them in the fight.</summary>
public sealed partial class LevelLogic
{
    public const int CatCoin = 92001;
    const int OneMorePlace = 2002, NoMorePlaces = 2036;

    /// <summary>How many cats may fight.</summary>
    public int GetCatLimitCount() => cat_tofight.Get(levelParam.CatCountLevel)?.tofight_num ?? 0;

    /// <summary>Buys one more place in the fight.</summary>
    public void OnExtendsHandler()
    {
        if (cat_tofight.Get(levelParam.CatCountLevel) is not { } row) return;
        if (Player.levelInfo.inLevelCatMoney < row.consume)
        {
            GameSound.PlaySound(SoundIds.Denied);
            ShowTooFewCoins();
            return;
        }
        if (row.consume < 0)
        {
            GameSound.PlaySound(SoundIds.Denied);
            GameHelp.ShowTip(NoMorePlaces);
            return;
        }
        GameSound.PlaySound(SoundIds.Coin);
        Player.UpdateCatMoney(-row.consume);
        SetPlaces(levelParam.CatCountLevel + 1);
        AreaManager.instance.PlayExtendsAni();
        GameHelp.ShowTip(OneMorePlace);
    }

    /// <summary>Gives places for free, up to the most there are.</summary>
    public void OnAddCatLimitCount(int count)
    {
        int row = levelParam.CatCountLevel;
        while (count-- > 0 && cat_tofight.Get(row + 1) != null) row++;
        SetPlaces(row);
    }

    void SetPlaces(int row)
    {
        levelParam.CatCountLevel = row;
        AreaManager.instance.CheckCombineEmpty();
        EventName.lvlPropertyChange.Raise();
    }

    /// <summary>Whether there are coins for one more cat. If not, tells the player.</summary>
    public bool CheckCostCatMoneny()
    {
        if (Player.CheckCatMoneyCost()) return true;
        ShowTooFewCoins();
        return false;
    }

    /// <summary>Pays for a cat.</summary>
    public void OnCallCostCatMoneny()
    {
        if (CheckCostCatMoneny()) Player.UpdateCatMoney(-Player.levelInfo.callCostCatMoney);
    }

    static void ShowTooFewCoins() => GameHelp.ShowPropLanguageTip(CatCoin);
}
