namespace Starstack.Game;

/// <summary>Decides levels on the board by which units are left.</summary>
sealed class LevelReferee(LevelLogic level) : Referee
{
    /// <summary>The damage that cats gain when developers make them unbeatable, as a factor.</summary>
    const float Unbeatable = 1000;

    LevelParam Level => level.levelParam;

    public override bool CheckEndRound() => level.CheckEndRound();

    public override bool IsOpen => !Level.isRoundEnd;

    public override void UpdateLiveCatNum(int count, bool isCheck)
    {
        Level.liveCatTotal = count;
        if (isCheck) level.OnCheckFinalResult();
    }

    public override void UpdateLiveMonsterNum(int count, bool isCheck)
    {
        Level.liveMonsterTotal = count;
        if (isCheck) level.OnCheckFinalResult();
    }

    public override void OnStartFight() => level.OnStartFight();

    /// <summary>What the level adds to a cat's damage: floors of the tower favour certain camps.</summary>
    public override float AddedDamage(Entity cat) =>
        TowerData.Instance.isActiveAddDamage ? Unbeatable
        : Level.plan.AddedDamage(cat.entityInfo.catInfo!.camp);

    public override void GiveUp()
    {
        if (level.IsWon) return;
        // The server ends a trial.
        if (Level.plan.IsOneFight) level.Waves.TempleTrialsSettlement(levelResult.EnemyWin, level.Rounds.Index);
        else level.Lose();
    }

    /// <summary>
    /// Without a shelf, its tiles are below the picture: a cat there would be lost. In a trial's fight, cats from the shelf would
    /// only stand on the board until its end: no other round follows.
    /// </summary>
    public override bool TakesCats(int landId) => AreaManager.instance.IsCombineAreaLand(landId)
        ? Level.plan.HasShelf
        : !Level.plan.IsOneFight || State.worldState != WorldState.War;

    public override void OnBoardChange() => LevelCacheManager.instance.SaveLevel();

    /// <summary>Explains mana to players who haven't won a level yet.</summary>
    public override void OnManaFull(Entity cat)
    {
        if (GameHelp.isNewPlayer()) GuideManger.OpenGuide(GuideConditionType.CatMpFull, 0);
    }

    public override void OnMonsterFell(Entity monster)
    {
        const float Size = 0.55f;
        var info = monster.entityInfo;
        Level.currentLevelKillEntitys.Add(info.charResource.id);
        GameEquipManager.instance.GetOffEquip(monster);
        if (Level.plan.MonstersPay)
            ItemDropManager.instance.AddItemDrop(info.position, info.dropMoneyCount, LevelLogic.CatCoin, DropItemType.money, Size);
    }
}
