using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Which cats can become one, how the player sees that, and how they do.</summary>
public sealed partial class GameCatManager
{
    const int AutoLimit = 212;

    /// <summary>Cats that have somebody to merge with, and of them those that the button merges.</summary>
    readonly List<Entity> _tempMatchCombineList = [], _tempMatchAutoCombineList = [];

    /// <summary>Tiles that are lit because their cats could merge.</summary>
    readonly List<int> _tempMatchCombineLandIds = [];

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

    /// <summary>Looks anew for cats that could merge, and lights their tiles.</summary>
    /// <param name="show">Cats that link themselves look for partners, too.</param>
    public void FindMatchEntity(bool show)
    {
        _tempMatchCombineList.Clear();
        _tempMatchAutoCombineList.Clear();
        foreach (var kind in _catTypeDic.Values)
            foreach (var cat in kind)
                foreach (var other in kind)
                {
                    if (CanMerge(cat, other)) Note(_tempMatchCombineList, cat, other);
                    if (CanAutoMerge(cat, other)) Note(_tempMatchAutoCombineList, cat, other);
                }
        ShowTipsAni();
        if (show && State.worldState == WorldState.Combine) UpdateLinkCat();

        static void Note(List<Entity> list, Entity cat, Entity other)
        {
            if (!list.Contains(cat)) list.Add(cat);
            if (!list.Contains(other)) list.Add(other);
        }
    }

    /// <summary>Lights all who could merge and their tiles, and no others; not the one in the player's hand.</summary>
    void ShowTipsAni()
    {
        foreach (var cat in _entities) cat.Shine(cat != inHand && CheckCombineSameCat(cat));
        int[] lit = [.. _tempMatchCombineList.Where(cat => cat != inHand).Select(cat => cat.entityInfo.landId)];
        foreach (int landId in _tempMatchCombineLandIds.Except(lit)) AreaManager.instance.UpdateLandEffectSprite(landId, false);
        foreach (int landId in lit) AreaManager.instance.UpdateLandEffectSprite(landId, true);
        _tempMatchCombineLandIds.Clear();
        _tempMatchCombineLandIds.AddRange(lit);
    }

    /// <summary>Whether a cat has somebody to merge with.</summary>
    public bool CheckCombineSameCat(Entity cat) => _tempMatchCombineList.Contains(cat);

    /// <summary>Two cats that could merge, if there are any.</summary>
    public (Entity Cat, Entity Like)? FindPair() =>
        _tempMatchCombineList is [var cat, ..] && _tempMatchCombineList.Find(other => CanMerge(cat, other)) is { } like ? (cat, like) : null;

    /// <summary>Whether a cat on the shelf could be merged.</summary>
    public bool IsCombineInCombineArea() => _tempMatchCombineList.Exists(cat => cat.entityInfo.IsOnShelf);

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
        _tempMatchCombineList.Remove(cat);
        _tempMatchAutoCombineList.Remove(cat);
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
            FindMatchEntity(true);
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
        // Its likes are others now.
        FindMatchEntity(false);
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
