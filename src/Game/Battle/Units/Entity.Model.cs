using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>What a unit looks like, and how its figure moves.</summary>
public abstract partial class Entity
{
    /// <summary>How far feet are below the middle of a tile, and how much smaller cats are on the shelf.</summary>
    const float Feet = 0.36f, OnShelf = 0.75f;

    /// <summary>How high gear hangs over the bar, and how far to the side of a cat on the shelf.</summary>
    const float OverBar = 0.3f, BesideCat = -0.4f;
    const int OverBars = 103, OverNextRow = 2; // drawing orders

    SpineState? spine;

    /// <summary>Gives it the figure of its row, and removes the old one.</summary>
    public void LoadModel()
    {
        var info = entityInfo;
        info.roleSpineGo?.Destroy();
        var looks = ResManager.Instance.LoadSkeletonDataAsset(info.charResource.model_res);
        var model = info.roleSpineGo = new SceneObject(info.charResource.model_res, info.roleNode);
        var figure = info.modelRender = model.Add<WorldSkeleton>();
        figure.Data = looks;
        figure.Skeleton.ShadowScale = info.charResource.shad_scale;
        FigurePlaces.Add(info);
        spine = new SpineState(this, figure);
        SetModelAnimationState(ModelState.Idle);
        SetOrder();
        UpdateModelDir();
        UpdateSize();
        info.fightEffect?.OnClearAll();
        info.fightEffect = new GameFightEffect(this);
    }

    /// <summary>Scales it by its stars, and moves its bar up accordingly.</summary>
    void UpdateSize()
    {
        var info = entityInfo;
        if (info.roleNode is not { } role) return;
        float scale = info.charResource.model_scale * info.Size * (info.IsOnShelf ? OnShelf : 1);
        role.LocalScale = new Vector3(scale, scale, 1);
        role.LocalPosition = new Vector3(0, -Feet, 0);
        if (info.barNode is not { } bar || info.bloodBar is not { } top) return;
        bar.Object.LocalPosition = bar.Object.LocalPosition with
        {
            Y = top.LocalPosition.Y * scale - Feet + (info.Size - 1) * GameGlobalVar.levelBloodBarMaxOffset,
        };
        if (info.IsOnShelf) info.equipNode?.Place(new Vector3(BesideCat, 0, 0), OnShelf, -Vector3.UnitY);
        else info.equipNode?.Place(bar.Object.LocalPosition + new Vector3(0, OverBar, 0), 1, Vector3.UnitX);
    }

    public void UpdateStarRes()
    {
        UpdateSize();
        if (entityInfo.starGo?.Get<WorldSprite>() is { } badge)
            badge.Sprite = ResManager.Instance.LoadSprite($"{ConstConfig.commonSpriteRoot}starLv{entityInfo.baseAtrribute.starLv}");
    }

    /// <summary>
    /// Sets its drawing order: units in front hide those behind. On the shelf, where rows are close, the stars of those behind
    /// stay visible.
    /// </summary>
    public void SetOrder() => SetOrder(GameHelp.GetOrder(entityInfo.landId));

    public void SetOrder(int order)
    {
        if (entityInfo.modelRender is { } figure) figure.Order = order;
        if (entityInfo.starGo?.Get<WorldSprite>() is { } stars) stars.Order = order + (entityInfo.IsOnShelf ? OverNextRow : 0);
        entityInfo.equipNode?.SetOrder(Math.Max(order, OverBars));
    }

    public void SetModelDir(ModelDir dir) => entityInfo.SetModelDir(dir);

    /// <summary>Turns the figure the way it looks: figures face right, and half a turn makes them face left.</summary>
    public void UpdateModelDir()
    {
        if (entityInfo.roleSpineGo is { } model) model.LocalEuler = new Vector3(0, entityInfo.modelDir == ModelDir.left ? 180 : 0, 0);
    }

    /// <summary>Tilts it, as when it hangs on a finger.</summary>
    public void SetRotation(float angle)
    {
        if (entityInfo.entityGo is { } node) node.LocalAngle = angle;
    }

    /// <summary>Restores its usual look, whatever the fight has done to its figure.</summary>
    public void StandUp()
    {
        SetRotation(0);
        if (entityInfo.entityGo is { } node) node.LocalScale = Vector3.One;
        GameObjectTools.SetActive(entityInfo.starGo, true);
        SetModelAtive(true);
    }

    public void SetModelAtive(bool value) => GameObjectTools.SetActive(entityInfo.entityGo, value);

    /// <summary>
    /// Changes the figure's movement, which by itself only returns to idling. <see cref="ModelState.Hit"/> is the fall: the dead
    /// can do nothing else, and the living can't do it, except in the skill editor.
    /// </summary>
    public void SetModelAnimationState(ModelState state, bool isInvalid = false, bool isLoop = false, bool isSkipAll = false)
    {
        bool canShowHit = State.isSkillEditor && entityInfo.modelState == ModelState.Idle;
        if (state == ModelState.Hit ? entityInfo.baseAtrribute.hp > 0 && !canShowHit : entityInfo.dieInfo.isDie) return;
        if (NameOf(state) is { } name) PlayAnimation(name, isInvalid, isLoop, isSkipAll);
        bool isAttack = state is ModelState.Attack or (>= ModelState.Skill and <= ModelState.Skill2);
        if (isAttack) SetTimeScale(entityInfo.aniAtkSpeed);
        entityInfo.modelState = state;
        if (charSkillSystem != null) OnTrackTarget();
    }

    static string? NameOf(ModelState state) => state switch
    {
        ModelState.Idle => SpineState.Idle,
        ModelState.Walk => SpineState.Run,
        ModelState.Attack => SpineState.Attack,
        ModelState.Hit => SpineState.Hit,
        ModelState.Skill => SpineState.Skill,
        ModelState.SkillReady => SpineState.SkillReady,
        ModelState.SkillEnd => SpineState.SkillEnd,
        ModelState.Skill1 => SpineState.Skill1,
        ModelState.Skill2 => SpineState.Skill2,
        ModelState.JumpStart => SpineState.JumpStart,
        ModelState.JumpEnd => SpineState.JumpEnd,
        _ => null,
    };

    public void PlayAnimation(string name, bool isInvalid = false, bool isLoop = false, bool isSkipAll = false) =>
        spine?.Play(name, isInvalid, isLoop, isSkipAll);

    public bool CheckAnimationState(string name) => spine?.Has(name) == true;

    /// <summary>Whether the figure idles, walks or does nothing: then there is no end of a movement to wait for.</summary>
    public bool IsStill => spine?.IsStill != false;

    public void SetTimeScale(float factor) => spine?.SetTimeScale(factor);

    /// <summary>Shows how many more blows can't hurt it, if there are any and it fights.</summary>
    public void SetDefenseNode()
    {
        if (entityInfo.defenseNode is not { } node) return;
        int left = entityInfo.AbsoluteDefense;
        node.Active = left > 0 && entityInfo.entityCtrlState == EntityCtrlState.War;
        if (node.Active && node.GetInChildren<WorldLabel>() is { } text) text.Text = $"{left}";
    }
}
