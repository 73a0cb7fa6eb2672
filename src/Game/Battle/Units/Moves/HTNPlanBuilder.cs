namespace Starstack.Game;

/// <summary>What one step of a task came to.</summary>
public enum EStatus { Failure, Success, Running }

/// <summary>Something that a unit does over several steps.</summary>
public abstract class PrimitiveTask
{
    /// <summary>Whether it can be begun now. Preparing for it belongs here.</summary>
    public abstract bool MetCondition_OnPlan();

    /// <summary>Whether it can go on.</summary>
    public abstract bool MetCondition_OnRun();

    public abstract EStatus Operator();
}

/// <summary>
/// Chooses what a unit does: of its tasks, the first that is possible. A finished task leaves a step without one, and with
/// the next the unit chooses again. Walking times count on these pauses.
/// </summary>
public sealed class HTNPlanBuilder
{
    readonly List<(Func<bool> Condition, PrimitiveTask Task)> methods = [];
    PrimitiveTask? planned, current;
    EStatus curState;

    /// <summary>Adds a task behind those before.</summary>
    public HTNPlanBuilder Method(Func<bool> condition, PrimitiveTask task)
    {
        methods.Add((condition, task));
        return this;
    }

    /// <summary>One step of the task in hand.</summary>
    public void RunPlan()
    {
        if (curState == EStatus.Failure) planned = Plan();
        if (curState != EStatus.Running) (current, planned) = (planned, null);
        curState = current != null && current.MetCondition_OnRun() ? current.Operator() : EStatus.Failure;
    }

    PrimitiveTask? Plan()
    {
        foreach (var (condition, task) in methods)
            if (condition() && task.MetCondition_OnPlan()) return task;
        return null;
    }
}
