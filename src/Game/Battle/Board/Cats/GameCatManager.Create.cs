using Starstack.Tables;

namespace Starstack.Game;

/// <summary>How cats come: called for coins, won between rounds, or summoned during a fight.</summary>
public sealed partial class GameCatManager
{
    /// <summary>How many calls at the start of a level's first round bring no slow starters (<c>is_late</c>).</summary>
    const int EarlyCalls = 4;

    const int NoRoom = 2031;

    /// <summary>Cats that were won while there was no room for them.</summary>
    readonly Queue<(int CatId, int StarLv)> _notInitCatList = new();

    int _createCount, _create2StarsCount;

    /// <summary>How many of the next called cats come with two stars.</summary>
    public int Get2StarNum() => _create2StarsCount;

    /// <summary>Brings a cat onto the board.</summary>
    /// <param name="landId">-1 for any place where it can get ready.</param>
    /// <param name="catId">0 for any of the level's.</param>
    /// <param name="originalId">The hero whose other shape it is.</param>
    /// <param name="isShowAni">Whether it falls from the sky.</param>
    /// <returns>Null if there is no such cat or no room for it.</returns>
    public Entity? CreateCat(int landId, int catId, int starLv, ModelDir dir = ModelDir.right, int originalId = 0, bool isShowAni = true,
        CampType camp = CampType.Player)
    {
        var row = cat.Get(catId > 0 ? catId : DrawCat());
        if (row == null)
        {
            GameLog.Log($"===catInfo is Null==:{catId}");
            AreaManager.instance.AddComBineLandId(landId);
            return null;
        }
        if (landId == -1 && (landId = AreaManager.instance.GetReadyAreaEmptyLandId(row.position_recommend)) == -1) return null;
        var unit =
            Place(row, originalId > 0 || camp == CampType.Enemy ? starLv : AddStars(starLv), landId, camp, originalId, dir, isShowAni);
        RenewLinks();
        return unit;
    }

    /// <summary>Puts a cat on a tile exactly as asked. Fights in which players call no cats use this directly.</summary>
    public CatEntity Place(cat row, int stars, int landId, CampType camp = CampType.Player, int originalId = 0,
        ModelDir dir = ModelDir.right, bool isShowAni = true)
    {
        var unit = new CatEntity(row, stars, originalId, camp);
        AddEntity(unit);
        unit.createModelRes(landId, dir, isShowAni);
        return unit;
    }

    /// <summary>The stars of a new cat: a blessing may add one. If it still has only one, it uses up a promised second star.</summary>
    int AddStars(int starLv)
    {
        float chance = LevelOffsiteBuff.GetSummonUpgradeChance();
        if (chance > 0 && starLv < GameGlobalVar.catMergeMaxLevel && !State.isResumeLevel && Fight.Current.Chance.Next() < chance) starLv++;
        if (starLv > 1 || _create2StarsCount == 0) return starLv;
        OnCallCatLvlUseNum(-1);
        return 2;
    }

    /// <summary>Picks a cat if none is asked for. A new player's first cats are fixed, and slow starters don't come early.</summary>
    int DrawCat()
    {
        const int MostDraws = 100;
        var first = LevelLogic.FirstCats;
        if (Levels.finishLevelId < LevelLogic.FirstLevel && Levels.callCatTime < first.Length) return first[Levels.callCatTime++];
        int drawn = GetRandRepetitionCat();
        if (Levels.finishRoundId != 0 || _createCount >= EarlyCalls) return drawn;
        for (int draws = 1; draws < MostDraws && cat.Get(drawn)?.is_late == 1; draws++) drawn = GetRandRepetitionCat();
        if (cat.Get(drawn)?.is_late != 1) _createCount++;
        return drawn;
    }

    /// <summary>Any cat of the line-up.</summary>
    static int GetRandRepetitionCat() => Levels.catList is [_, ..] cats ? cats[Fight.Current.Chance.Range(0, cats.Count)] : 0;

    /// <summary>Calls a cat for the player: it gets ready if one more may fight, or waits on the shelf.</summary>
    void GenerateCatEntity()
    {
        var level = LevelManager.Instance.lvlLogic;
        int landId = -1;
        // What already waits comes first.
        AreaManager.instance.PlaceWaiting();
        if (!level.CheckCostCatMoneny()) Deny();
        else if (!CheckReadyAreaCondition() && (landId = AreaManager.instance.GetCombineEmptyPosIndex(isEquip: false)) == -1)
        {
            Deny();
            GameHelp.ShowTip(NoRoom);
        }
        else if (CreateCat(landId, catId: 0, starLv: 1) != null)
        {
            GameSound.PlaySound(SoundIds.Knock);
            level.OnCallCostCatMoneny();
        }

        static void Deny() => GameSound.PlaySound(SoundIds.Denied);
    }

    /// <summary>Brings a cat that was won: at once, or as soon as there is room.</summary>
    public void OnDropCat(int catId, int starLv)
    {
        _notInitCatList.Enqueue((catId, starLv));
        Fight.Current.Referee.OnBoardChange();
        RunNotInitCat();
        if (_notInitCatList.Count > 0) AreaManager.instance.AnnounceWaiting();
    }

    /// <summary>Brings waiting cats in order, as far as there is room.</summary>
    public void RunNotInitCat()
    {
        while (_notInitCatList.TryPeek(out var next))
        {
            bool getsReady = CheckReadyAreaCondition();
            int landId = getsReady ? -1 : AreaManager.instance.GetCombineEmptyPosIndex(isEquip: false);
            if (!getsReady && landId == -1) return;
            _notInitCatList.Dequeue();
            CreateCat(landId, next.CatId, next.StarLv);
        }
    }

    /// <summary>The waiting cats. Don't change the list.</summary>
    public IReadOnlyCollection<(int CatId, int StarLv)> GetWaiting() => _notInitCatList;

    /// <summary>Summons a cat during a fight. It joins in at once, and leaves when the fight ends.</summary>
    public Entity? DynamicAddCat(int landId, int catId, int starLv, ModelDir dir, int originalId, CampType camp)
    {
        if (CreateCat(landId, catId, starLv, dir, originalId, camp: camp) is not { } summoned) return null;
        summoned.entityInfo.isDynamic = true;
        OnRunFight(summoned);
        return summoned;
    }

    /// <summary>Adds to the number of coming calls that bring a cat with two stars.</summary>
    public void OnCallCatLvlUseNum(int count)
    {
        _create2StarsCount += count;
        EventName.call2StarsUpdate.Raise();
    }

    /// <summary>Gives an item's stars to a random cat that can still gain so many.</summary>
    void OnRandomCatUpLvl(int itemId)
    {
        int stars = item.Get(itemId)?.effect_parameter.At(0, 0) ?? 0;
        if (_entities.Where(cat => !cat.IsDie && cat_merge.Get(cat.Stars + stars) != null).ToArray() is not [_, ..] living)
        {
            GameLog.Log("randomUpStarLvl is Null");
            return;
        }
        var lucky = living[Fight.Current.Chance.Range(0, living.Length)];
        lucky.UpLevel(stars);
        lucky.ShowChangeAttribute();
    }

    void ForgetWaiting()
    {
        _notInitCatList.Clear();
        _createCount = _create2StarsCount = 0;
    }
}
