namespace Starstack.Game;

/// <summary>Attacks as long as a target is in reach.</summary>
sealed class EnityAtk(Entity unit) : PrimitiveTask
{
    public override bool MetCondition_OnPlan() => unit.CheckAttack() && unit.GetMoveState().CanChange();

    public override bool MetCondition_OnRun() => unit.CheckAttack();

    public override EStatus Operator()
    {
        unit.OnUseSkill();
        return EStatus.Running;
    }
}

/// <summary>Walks to the middle of the next tile, on a way found anew each time. A unit that finds none waits.</summary>
sealed class EnityWalk(Entity unit) : PrimitiveTask
{
    public override bool MetCondition_OnPlan()
    {
        if (CouldAttack() || unit.entityInfo.doing != Doing.Free) return false;
        unit.FindNewRoute(false);
        unit.isIdle = !unit.GetMoveState().isInit;
        return !unit.isIdle;
    }

    public override bool MetCondition_OnRun() => !CouldAttack();

    public override EStatus Operator()
    {
        var walk = unit.GetMoveState();
        if (walk.isNextNode)
        {
            walk.ResetNextNodeState();
            return EStatus.Success;
        }
        if (walk.CanChange() || !walk.isInit) return EStatus.Success;
        unit.SetModelAnimationState(ModelState.Walk);
        unit.RunWalking();
        return EStatus.Running;
    }

    bool CouldAttack() => unit.GetMoveState().CanChange() && unit.CheckAttack();
}

/// <summary>Waits a moment, unless a target comes into reach.</summary>
sealed class EnityIdle(Entity unit) : PrimitiveTask
{
    const double idleTime = 0.15;

    bool isWorking;
    double lastIdleTime;

    public override bool MetCondition_OnPlan()
    {
        if (!unit.isIdle) isWorking = false;
        return unit.isIdle;
    }

    public override bool MetCondition_OnRun() => unit.isIdle;

    public override EStatus Operator()
    {
        double now = Fight.Current.Time;
        if (!isWorking)
        {
            unit.GetMoveState().OnResetAll();
            (isWorking, lastIdleTime) = (true, now);
        }
        // AStar leads others through the cells of walking units, so a waiting one mustn't look like that.
        if (unit.entityInfo.modelState == ModelState.Walk) unit.SetModelAnimationState(ModelState.Idle);
        if (now - lastIdleTime <= idleTime && !unit.CheckAttack()) return EStatus.Running;
        isWorking = unit.isIdle = false;
        return EStatus.Success;
    }
}
