namespace Starstack.Game;

/// <summary>Makes a unit die. Never part of a plan, only run directly.</summary>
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

/// <summary>Keeps a unit hurt: does nothing, and never ends.</summary>
public sealed class EnityHurt : PrimitiveTask
{
    public override bool MetCondition_OnPlan() => true;

    public override bool MetCondition_OnRun() => true;

    public override EStatus Operator() => EStatus.Running;
}
