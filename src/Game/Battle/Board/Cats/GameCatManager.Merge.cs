using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Which cats can become one, how the player sees that, and how they do.</summary>
public sealed partial class GameCatManager
{
    const int AutoLimit = 212;

    /// <summary>Those who could merge with the cat in the player's hand.</summary>
    readonly List<Entity> _tempSameEntityList = [];

    /// <summary>Cats on their way into each other. Until they are one, nobody else has a part in them.</summary>
    readonly List<Entity> _combineEffect = [];

    /// <summary>Whether a cat belongs to the player's hand now: it neither fights nor comes, flies or merges.</summary>
    public static bool IsFree(Entity cat) => Fight.Current.Referee.LetsMoveCats && !GameEntityManager.IsWaring(cat) && !cat.entityInfo.isBeControl;

    /// <summary>Whether two are the same cat with the same stars, and neither fights or merges already.</summary>
    bool AreAlike(Entity cat, Entity other)
    {
        return cat != other && cat.entityInfo.resConfigId == other.entityInfo.resConfigId && cat.Stars == other.Stars
            && IsLeft(cat) && IsLeft(other);

        bool IsLeft(Entity one) => !GameEntityManager.IsWaring(one) && !_combineEffect.Contains(one);
    }

    bool CanMerge(Entity cat, Entity other) => cat.Stars < GameGlobalVar.catMergeMaxLevel && AreAlike(cat, other);

    /// <summary>Whether the button may merge two: large cats stay the player's own affair, and of those who get ready none is taken away.</summary>
    bool CanAutoMerge(Entity cat, Entity other) =>
        cat.Stars < sundry.Number(AutoLimit) && CanMerge(cat, other)
        && (cat.entityInfo.IsOnShelf || other.entityInfo.IsOnShelf);

    /// <summary>Each step lights all who could merge and their tiles, and no others; not the one in the player's hand.</summary>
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
            for (int i = 0; i < places.Count; i++) areas.UpdateLandEffectSprite(places[i], GetByLandIdCat(places[i]) is { } cat && IsLit(cat));
        }
    }

    /// <summary>Whether a cat has somebody to merge with.</summary>
    public bool CheckCombineSameCat(Entity cat)
    {
        // Who fights needn't be compared with all others.
        if (GameEntityManager.IsWaring(cat)) return false;
        foreach (var other in _entities)
            if (CanMerge(cat, other)) return true;
        return false;
    }

    /// <summary>All who could merge, each with each of his likes.</summary>
    IEnumerable<(Entity Cat, Entity Like)> Pairs => from kind in _catTypeDic.Values from cat in kind from like in kind where CanMerge(cat, like) select (cat, like);

    /// <summary>Two cats that could merge, if there are any.</summary>
    public (Entity Cat, Entity Like)? FindPair()
    {
        foreach (var pair in Pairs) return pair;
        return null;
    }

    /// <summary>Whether a cat on the shelf could be merged.</summary>
    public bool IsCombineInCombineArea() => Pairs.Any(pair => pair.Cat.entityInfo.IsOnShelf);

    /// <summary>Marks everybody who could take up the cat in the player's hand.</summary>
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

    /// <summary>Has two cats run into each other on the tile of the one who stays.</summary>
    void ShowCombineEffect(Entity staying, Entity merged)
    {
        _combineEffect.AddRange([staying, merged]);
        EventName.completeGuide.Raise(LessonAct.MergeCats);
        // Who does by hand what the button would do needs no hint about it in each round.
        EventName.completeGuide.Raise(LessonAct.MergeAll);
        CatMotion.Meet(staying, merged, () =>
        {
            OnUpdateEntity(staying, merged);
            RenewLinks();
        });
    }

    /// <summary>Two cats are one: the one who stays has one star more, or with a blessing sometimes two.</summary>
    void OnUpdateEntity(Entity staying, Entity merged)
    {
        _combineEffect.Remove(staying);
        float chance = LevelOffsiteBuff.GetCombineUpgradeChance();
        int stars = chance > 0 && Fight.Current.Chance.Next() < chance ? 2 : 1;
        staying.UpLevel(Math.Min(stars, GameGlobalVar.catMergeMaxLevel - staying.Stars));
        staying.ClearLink();
        GameEquipManager.instance.Join(staying, merged);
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
        // The plate comes later: the attributes that it has gained are read first.
        else if (!SetUpManger.instance.isLessEffect) Fight.Current.After(GameGlobalVar.attributesAnimationTime, () => StarRise.UpStepAnim(cat));
    }

    /// <summary>Who still falls, flies or merges has arrived: something begins that needs all cats in their places. Those who fight go on.</summary>
    public void Settle()
    {
        foreach (var cat in _entities.ToArray())
            if (cat.entityInfo.entityCtrlState != EntityCtrlState.War) cat.entityInfo.entityGo?.KillTweens(complete: true);
        GameEquipManager.instance.Settle();
    }
}
