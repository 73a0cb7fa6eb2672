namespace Starstack.Game;

/// <summary>What one step of a task came to.</summary>
public enum EStatus { Failure, Success, Running }

/// <summary>Something that a unit can do: one thing, or a choice of several.</summary>
public interface IBaseTask
{
    /// <summary>Adds what has to be done for it, in its order. False when that can't be begun now.</summary>
    bool Plan(List<PrimitiveTask> plan);
}

/// <summary>Something that a unit does over several steps.</summary>
public abstract class PrimitiveTask : IBaseTask
{
    /// <summary>Whether it can be begun now. Preparing for it belongs here.</summary>
    public abstract bool MetCondition_OnPlan();

    /// <summary>Whether it can go on.</summary>
    public abstract bool MetCondition_OnRun();

    public abstract EStatus Operator();

    public bool Plan(List<PrimitiveTask> plan)
    {
        if (!MetCondition_OnPlan()) return false;
        plan.Add(this);
        return true;
    }
}

/// <summary>A choice: it is the first of its methods that is possible. Each is made of tasks, which may be choices, too.</summary>
public class CompoundTask : IBaseTask
{
    readonly List<(Func<bool> Condition, IBaseTask[] SubTask)> methods = [];

    /// <summary>Adds a method behind those before.</summary>
    public CompoundTask Method(Func<bool> condition, params IBaseTask[] tasks)
    {
        methods.Add((condition, tasks));
        return this;
    }

    public bool Plan(List<PrimitiveTask> plan)
    {
        int before = plan.Count;
        foreach (var (condition, tasks) in methods)
        {
            if (condition() && PlanAll(tasks, plan)) return true;
            plan.RemoveRange(before, plan.Count - before);
        }
        return false;
    }

    static bool PlanAll(IBaseTask[] tasks, List<PrimitiveTask> plan)
    {
        foreach (var task in tasks)
            if (!task.Plan(plan)) return false;
        return true;
    }
}

/// <summary>
/// Chooses what a unit does and has it done. When all is finished there is a step without a task, and with the next the unit
/// chooses again. Walking times count on these pauses.
/// </summary>
public sealed class HTNPlanBuilder : CompoundTask
{
    readonly List<PrimitiveTask> plan = [];
    int next;
    PrimitiveTask? current;
    EStatus curState;

    /// <summary>One step of the task in hand.</summary>
    public void RunPlan()
    {
        if (curState == EStatus.Failure)
        {
            plan.Clear();
            next = 0;
            Plan(plan);
        }
        if (curState != EStatus.Running) current = next < plan.Count ? plan[next++] : null;
        curState = current != null && current.MetCondition_OnRun() ? current.Operator() : EStatus.Failure;
    }
}
