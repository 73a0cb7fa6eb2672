using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Which cats can merge, how the player sees that, and how they do.</summary>
public sealed partial class GameCatManager
{
    const int AutoLimit = 212;

    /// <summary>Cats that could merge with the one in the player's hand.</summary>
    readonly List<Entity> _tempSameEntityList = [];

    /// <summary>Cats that are merging. Until they are done, no other cat can merge with them.</summary>
    readonly List<Entity> _combineEffect = [];

    /// <summary>Whether the player may move a cat now: it isn't fighting, arriving or merging.</summary>
    public static bool IsFree(Entity cat) =>
        Fight.Current.Referee.LetsMoveCats && !GameEntityManager.IsWaring(cat) && !cat.entityInfo.isBeControl;

    /// <summary>Whether two are the same cat with the same stars, and neither is fighting or merging.</summary>
    bool AreAlike(Entity cat, Entity other)
    {
        return cat != other && cat.entityInfo.resConfigId == other.entityInfo.resConfigId && cat.Stars == other.Stars
            && IsAvailable(cat) && IsAvailable(other);

        bool IsAvailable(Entity one) => !GameEntityManager.IsWaring(one) && !_combineEffect.Contains(one);
    }

    bool CanMerge(Entity cat, Entity other) => cat.Stars < GameGlobalVar.catMergeMaxLevel && AreAlike(cat, other);

    /// <summary>Whether the button may merge two. Those with many stars, or both getting ready, are left to the player.</summary>
    bool CanAutoMerge(Entity cat, Entity other) =>
        cat.Stars < sundry.Number(AutoLimit) && CanMerge(cat, other)
        && (cat.entityInfo.IsOnShelf || other.entityInfo.IsOnShelf);

    /// <summary>Lights all cats that could merge and their tiles, except the one in the player's hand. Called each frame.</summary>
    public void ShowMatches()
    {
        if (!Fight.Current.Picture.Seen) return;
        var areas = AreaManager.instance;
        foreach (var cat in _entities) cat.Shine(IsLit(cat));
        LightTiles(areas.GetReadyAreaLandIds());
        LightTiles(areas.GetCombinePosList());

        bool IsLit(Entity cat) => cat != inHand && CheckCombineSameCat(cat);
        void LightTiles(IReadOnlyList<int> places)
        {
            for (int i = 0; i < places.Count; i++)
                areas.UpdateLandEffectSprite(places[i], GetByLandIdCat(places[i]) is { } cat && IsLit(cat));
        }
    }

    /// <summary>Whether a cat has another to merge with.</summary>
    public bool CheckCombineSameCat(Entity cat)
    {
        // Fighting cats needn't be compared with all others.
        if (GameEntityManager.IsWaring(cat)) return false;
        foreach (var other in _entities)
            if (CanMerge(cat, other)) return true;
        return false;
    }

    /// <summary>All pairs of cats that could merge, in both orders.</summary>
    IEnumerable<(Entity Cat, Entity Like)> Pairs =>
        from kind in _catTypeDic.Values from cat in kind from like in kind where CanMerge(cat, like) select (cat, like);

    /// <summary>Two cats that could merge, if there are any.</summary>
    public (Entity Cat, Entity Like)? FindPair()
    {
        foreach (var pair in Pairs) return pair;
        return null;
    }

    /// <summary>Whether a cat on the shelf could be merged.</summary>
    public bool IsCombineInCombineArea() => Pairs.Any(pair => pair.Cat.entityInfo.IsOnShelf);

    /// <summary>Marks all cats that could merge with the one in the player's hand.</summary>
    void ShowSingleTypeCombine(Entity held)
    {
        _tempSameEntityList.Clear();
        _tempSameEntityList.AddRange(_entities.Where(cat => CanMerge(held, cat)));
        ShowSameTypeCombineTips(true);
    }

    public void ShowSameTypeCombineTips(bool value) => _tempSameEntityList.ForEach(cat => cat.UpLvlTips(value));

    void ForgetMatches(Entity cat)
    {
        _tempSameEntityList.Remove(cat);
        _combineEffect.Remove(cat);
    }

    /// <summary>Has two cats run into each other on the tile of the one that stays.</summary>
    void ShowCombineEffect(Entity staying, Entity merged)
    {
        _combineEffect.AddRange([staying, merged]);
        EventName.completeGuide.Raise(LessonAct.MergeCats);
        CatMotion.PlayMerge(staying, merged, () =>
        {
            OnUpdateEntity(staying, merged);
            RenewLinks();
        });
    }

    /// <summary>Completes a merge: the cat that stays gains a star, or with a blessing sometimes two.</summary>
    void OnUpdateEntity(Entity staying, Entity merged)
    {
        _combineEffect.Remove(staying);
        float chance = LevelOffsiteBuff.GetCombineUpgradeChance();
        int stars = chance > 0 && Fight.Current.Chance.Next() < chance ? 2 : 1;
        staying.UpLevel(Math.Min(stars, GameGlobalVar.catMergeMaxLevel - staying.Stars));
        staying.ClearLink();
        GameEquipManager.instance.MergeGear(staying, merged);
        RemoveEntity(merged);
        EventName.UpdateEntityInfo.Raise(staying.entityInfo.id);
        EventName.lvlPropertyChange.Raise();
        if (!isCombineing) staying.ShowChangeAttribute();
    }

    public void ShowStar(Entity cat, bool isStep)
    {
        if (!Fight.Current.Picture.Seen) return;
        CatMotion.Pop(cat);
        if (!isStep) StarRise.UpStepAnimOne(cat);
        // The plate comes later: players first read the attributes gained.
        else if (!SetUpManger.instance.isLessEffect)
            Fight.Current.After(GameGlobalVar.attributesAnimationTime, () => StarRise.UpStepAnim(cat));
    }

    /// <summary>Completes all falls, flights and merges, for code that needs all cats in place. Fighting cats go on.</summary>
    public void Settle()
    {
        foreach (var cat in _entities.ToArray())
            if (cat.entityInfo.entityCtrlState != EntityCtrlState.War) cat.entityInfo.entityGo?.KillTweens(complete: true);
        GameEquipManager.instance.Settle();
    }
}
