namespace Starstack.Game;

/// <summary>Dies. It is never part of a plan, only done directly.</summary>
public sealed class EnityDie(Entity unit) : PrimitiveTask
{
    public override bool MetCondition_OnPlan() => false;

    public override bool MetCondition_OnRun() => false;

    public override EStatus Operator()
    {
        if (!unit.IsDie) unit.ReadyDie();
        return EStatus.Running;
    }
}

/// <summary>Does nothing but suffer, forever.</summary>
public sealed class EnityHurt : PrimitiveTask
{
    public override bool MetCondition_OnPlan() => true;

    public override bool MetCondition_OnRun() => true;

    public override EStatus Operator() => EStatus.Running;
}
