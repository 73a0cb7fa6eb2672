using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>How a unit comes onto the board, and what is shown when cats merge and gain stars.</summary>
public abstract partial class Entity
{
    /// <summary>Makes it glow, bar and all, or stops that. Its tile is lit as well, but units in front hide that.</summary>
    public void Shine(bool value)
    {
        if (entityInfo is not { modelRender: { } figure, barNode.light: { } light }) return;
        light.Object.Active = value;
        figure.Rim = value ? light.FillColor : default;
    }

    /// <summary>Shows or hides that another cat could be merged with this one.</summary>
    public void UpLvlTips(bool value)
    {
        GameObjectTools.SetActive(entityInfo.upLvlGo, value);
        if (value) entityInfo.upLvlGo?.GetInChildren<BreathingEffect>()?.OnRun();
        AreaManager.instance.ChangeCombineTips(entityInfo.landId, value);
    }

    /// <summary>Raises it by some stars and heals it; does nothing if there are no cats with that many.</summary>
    public void UpLevel(int value)
    {
        int star = entityInfo.baseAtrribute.starLv + value;
        if (cat_merge.Get(star) is not { } row) return;
        entityInfo.SetStarLv(star);
        ResetBaseInfo();
        UpdateStarRes();
        // A star that brings the next step of the skill is celebrated.
        Fight.Current.Cats.ShowStar(this, isStep: row.star_anime.Length > 2);
        Fight.Current.Referee.OnBoardChange();
    }

    /// <summary>Shows how much stronger it has become since the player last saw it.</summary>
    public void ShowChangeAttribute() => ShowChangeAttribute([this]);

    /// <summary>Shows above this unit how much stronger several units have become in total.</summary>
    public void ShowChangeAttribute(IEnumerable<Entity> all)
    {
        var tips = EntityInfo.ShowChangeAttributeTips([.. all.Select(unit => unit.entityInfo)]);
        if (tips.Count > 0 && Fight.Current.Picture.Seen && entityInfo.spineGoBuffNode1 is { } node)
            GameHelp.Show2DAttributesSpriteTip(tips, node.Position, Color.Parse("#fcf6ef"));
    }

    /// <summary>Makes it fall from the sky onto its tile.</summary>
    public void ShowEnterSceneEffect(int landId)
    {
        if (Enter(landId) is not { } land) return;
        EntityTween.DoEnterTween(entityInfo.entityGo!, land).OnDone(() =>
        {
            LetGo(HeldBy.Entry);
            GameEntityManager.instance.ShowEntityCallEffect(land);
        });
    }

    /// <summary>Makes it grow out of the place where it was summoned.</summary>
    public void ShowEnterSceneSummonEffect(int landId)
    {
        if (Enter(landId) is not { } land || entityInfo.summonPosition is not { } from) return;
        GameEntityManager.instance.ShowEntityCallEffect(from);
        EntityTween.DoSummonTween(entityInfo.entityGo!, from, land).OnDone(() => LetGo(HeldBy.Entry));
    }

    /// <summary>Makes it march in from the side; the last one reports that all are there.</summary>
    public void EnterLevelWarArea(Vector3 at, float duration, bool isLast)
    {
        if (entityInfo.entityGo is not { } node) return;
        entityInfo.isAutoPathFinding = false;
        SetModelAnimationState(ModelState.Walk);
        node.MoveTo(at, duration).Ease(Ease.Linear).OnDone(() =>
        {
            entityInfo.isAutoPathFinding = true;
            SetModelAnimationState(ModelState.Idle);
            if (isLast) EventName.HorizontalLvlMonsterEnterEnd.Raise();
        });
    }

    /// <summary>Holds the unit while it comes, so that it can't act or be dragged or pushed. Returns where its tile is.</summary>
    Vector3? Enter(int landId)
    {
        if (AreaManager.instance.getLandAreaTile(landId) is not { } land || entityInfo.entityGo is not { } node) return null;
        Hold(HeldBy.Entry);
        node.Active = true;
        return land.landGo.Position;
    }
}
