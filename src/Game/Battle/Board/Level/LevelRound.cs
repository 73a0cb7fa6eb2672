using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The rounds of the level in play: which one it is, how each begins, what it brings, and the end after the last.</summary>
public sealed class LevelRound(LevelLogic logic)
{
    /// <summary>Rounds between a blessing's payments.</summary>
    const int Milestone = 5;

    LevelParam Level => logic.levelParam;
    static LevelScene Scene => LevelManager.Instance.lvlScene;

    /// <summary>The round in play, from 0; -1 before the first.</summary>
    public int Index { get; private set; } = -1;

    /// <summary>The last round the player has finished. After a victory it equals <see cref="Index"/> until the next one begins.</summary>
    public int LastFinished { get; private set; } = -1;

    /// <summary>The last round whose offer was made: no round makes one twice.</summary>
    public int Offered { get; private set; } = -1;

    /// <summary>Prepares the level to go on after this round; -1 to start from the beginning.</summary>
    public void OnReset(int lastRound, int offered = -1)
    {
        Offered = offered;
        Index = LastFinished = lastRound;
        Level.finishRoundId = Math.Max(0, Index);
        Scene.OnReset();
    }

    public bool isEndLevel => Index + 1 >= Level.curTotalRound;

    /// <summary>The coins that the next round brings.</summary>
    public int GetNextLvlReward() => Level.plan.CoinsOf(Index + 1);

    /// <summary>Starts the next round, or ends the level.</summary>
    public void OnRunLevel()
    {
        Index++;
        if (Index < Level.curTotalRound)
        {
            if (Index > 0) Level.finishRoundId++;
            SetLevelData();
        }
        else if (Level.curTotalRound > 0) logic.Complete();
        // A level missing from the tables has no rounds, and isn't won.
        else LevelManager.Instance.GoHome();
    }

    /// <summary>Starts the same round again.</summary>
    public void OnContinueLevel() => SetLevelData();

    void SetLevelData()
    {
        if (LevelInfo.Get(Level.plan.Rounds[Index]) is { } layout) Scene.OnInitLvlSceneInfo(layout);
        GameHelp.CloseEquipmentTips();
        if (!Level.plan.MonstersPay) Player.UpdateCatMoney(Level.plan.CoinsOf(Index));
        EventName.UpdateNextLevelInfo.Raise();
    }

    /// <summary>Starts a trial's next wave while the fight goes on.</summary>
    public void OnNextWave()
    {
        Index++;
        Level.finishRoundId++;
        GameEquipManager.instance.OnCollect();
        Scene.SetLayout(LevelInfo.Get(Level.plan.Rounds[Index]));
        Player.UpdateCatMoney(Level.plan.CoinsOf(Index));
        EventName.TempleRefreshRound.Raise();
    }

    /// <summary>Reads what the next round needs while this one ends.</summary>
    public void PreloadRoundRes()
    {
        if (!isEndLevel) LevelResCache.instance.LoadLevelMonstersRes(Level.plan.Rounds[Index + 1]);
    }

    /// <summary>
    /// Records what a round has brought, even a lost one: players who fight it again should be better off. All of it is saved
    /// together with the round won or the heart lost, so an interruption neither loses it nor gives it twice.
    /// </summary>
    public void ApplyResult(levelResult result)
    {
        int coins = GameCatManager.instance.GetWarAreaCats().Select(cat => cat.entityInfo.inWarEquipInfo).Distinct()
            .Sum(gear => gear.rewardCount);
        if (Level.plan.MonstersPay) coins += Level.dropMoney;
        if (coins > 0)
        {
            Player.UpdateCatMoney(coins);
            EventName.AddMoneyEffect.Raise(coins);
        }
        GameEquipManager.instance.OnCollect();
        if (result == levelResult.CatWin)
        {
            if (Level.plan.HasBlessings && (Index + 1) % Milestone == 0) LevelOffsiteBuff.AddPassLevelReward();
            LastFinished = Index;
        }
        else logic.SetHearts(Level.liveWallCount - 1);
        LevelCacheManager.instance.SaveLevel();
    }

    /// <summary>What the round in play still has to offer.</summary>
    levelRandomEvent? Offer => Index > Offered ? Level.plan.EventOf(Index) : null;
    public bool HasOffer => Offer != null;

    /// <summary>Makes the round's offer, unless it was made before. After a revival there is another one.</summary>
    public void OnTriggerRandomEvent()
    {
        if (Offer is { } offer)
        {
            Offered = Index;
            LevelManager.Instance.randomEventLogic.OnShowPannel(offer);
        }
        else if (State.isRelive)
        {
            State.isRelive = false;
            LevelManager.Instance.randomEventLogic.OnShowPannel(new(Index, LevelPlan.Quartermaster,
                FightOffers.OfTheRevived(Level.plan.Supplies)));
        }
    }
}
