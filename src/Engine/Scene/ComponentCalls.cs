using System.Collections.Concurrent;
using System.Reflection;

namespace Starstack.Engine;

/// <summary>Which frame calls a component class overrides; the others are never made.</summary>
sealed record ComponentCalls(bool Started, bool Frame)
{
    static readonly ConcurrentDictionary<Type, ComponentCalls> Known = new();

    public static ComponentCalls Of(Type type) =>
        Known.GetOrAdd(type, t => new ComponentCalls(Overrides(t, "OnStarted"), Overrides(t, "OnFrame")));

    static bool Overrides(Type type, string call) =>
        type.GetMethod(call, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
}

/// <summary>
/// Components that get one kind of call while they are shown. One that is shown again joins at the end, so a reused
/// figure doesn't keep its old order.
/// </summary>
sealed class CallList(Action<Component> call)
{
    readonly List<(Component Member, int Showing)> entries = [];

    /// <summary>Adds a component that was just shown.</summary>
    public void Add(Component component) => entries.Add((component, component.Showing));

    public void Run()
    {
        bool left = false;
        // Components that a call creates or shows join in the next frame.
        int count = entries.Count;
        for (int i = 0; i < count; i++)
        {
            var (member, showing) = entries[i];
            if (member.Showing == showing) Stage.Current.Guard(call, member, member.Object);
            else left = true;
        }
        if (left) entries.RemoveAll(static entry => entry.Member.Showing != entry.Showing);
    }
}
