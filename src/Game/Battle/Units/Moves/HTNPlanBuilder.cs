namespace Starstack.Game;

/// <summary>The result of one step of a task.</summary>
public enum EStatus { Failure, Success, Running }

/// <summary>Something that a unit can do: one thing, or a choice of several.</summary>
public interface IBaseTask
{
    /// <summary>Adds its tasks to a plan, in order. False if they can't begin now.</summary>
    bool Plan(List<PrimitiveTask> plan);
}

/// <summary>Something that a unit does over several steps.</summary>
public abstract class PrimitiveTask : IBaseTask
{
    /// <summary>Whether it can begin now. Preparations belong here.</summary>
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

/// <summary>A choice: the first of its methods that is possible. Each consists of tasks, which may be choices, too.</summary>
public class CompoundTask : IBaseTask
{
    readonly List<(Func<bool> Condition, IBaseTask[] SubTask)> methods = [];

    /// <summary>Adds a method after the others.</summary>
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
/// Chooses what a unit does, and runs it. When a plan is finished, there is one step without a task before the unit chooses
/// again. Walking times rely on these pauses.
/// </summary>
public sealed class HTNPlanBuilder : CompoundTask
{
    readonly List<PrimitiveTask> plan = [];
    int next;
    PrimitiveTask? current;
    EStatus curState;

    /// <summary>Runs one step of the current task.</summary>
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
