using Starstack.Engine;

namespace Starstack.Game;

/// <summary>The unit that was pressed last, and the tiles that its normal attack and its big skill reach, in turn.</summary>
public sealed class EntityControlLogic : Singleton<EntityControlLogic>
{
    /// <summary>Seconds that a range stays lit: long enough to last until the next one, or <see cref="ClearSelect"/>.</summary>
    const float Lasting = 100000;

    /// <summary>The tile from which its range shows.</summary>
    int _prevLandId = -1;

    int turn = -1;
    bool showsSkill;

    /// <summary>Selects the unit of a scene object. Fighting units show no range.</summary>
    public void SelectEntity(SceneObject touched)
    {
        var unit = GameHelp.GetTargetEntity(touched.Get<EntityNodeInfo>()?.id ?? -1);
        State.SetSelectEntity(unit);
        if (unit == null || GameEntityManager.IsWaring(unit)) return;
        _prevLandId = unit.entityInfo.landId;
        OnShowRange();
    }

    /// <summary>Marks the tile over which the selected unit is held, and shows the range from there.</summary>
    public void DragEntity(int landId)
    {
        if (State.selectEntity == null || landId == _prevLandId) return;
        _prevLandId = landId;
        AreaManager.instance.ShowLandSelectTips(landId, true);
        OnShowRange();
    }

    void OnShowRange()
    {
        OnClearRangeStyleTimer();
        showsSkill = false;
        Show();
    }

    void Show()
    {
        var skills = State.selectEntity!.charSkillManager;
        if ((showsSkill ? skills.curSkillData : skills.curNormalAtkData) is { } skill)
            GameHelp.showSkillGridEffect(skill, Lasting, _prevLandId);
        turn = Fight.Current.After(ConstConfig.rangeStyleIntervalTime, () =>
        {
            showsSkill = !showsSkill;
            Show();
        });
    }

    /// <summary>Stops showing attack and big skill in turn: the range that is lit stays.</summary>
    public void OnClearRangeStyleTimer()
    {
        Fight.Current.Cancel(turn);
        turn = -1;
    }

    /// <summary>Clears the selection, and all that it has lit.</summary>
    public void ClearSelect()
    {
        OnClearRangeStyleTimer();
        AreaManager.instance.ShowLandSelectTips(-1, false);
        _prevLandId = -1;
        State.selectEntity?.entityInfo.OnClearPrevGrid();
        State.SetSelectEntity(null);
    }

    public override void Dispose() { }
}
