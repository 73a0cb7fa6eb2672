using System.Collections.Concurrent;
using System.Reflection;

namespace Starstack.Engine;

/// <summary>Which frame calls a component class overrides; the others are never made.</summary>
sealed record ComponentCalls(bool Started, bool Frame, bool FixedStep)
{
    static readonly ConcurrentDictionary<Type, ComponentCalls> Known = new();

    public static ComponentCalls Of(Type type) => Known.GetOrAdd(type, t => new ComponentCalls(
        Overrides(t, "OnStarted"), Overrides(t, "OnFrame"), Overrides(t, "OnFixedStep")));

    static bool Overrides(Type type, string call) =>
        type.GetMethod(call, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
}

/// <summary>Components that hear one kind of call, in order of creation.</summary>
sealed class CallList(Action<Component> call)
{
    readonly List<Component> members = [];
    int gone;

    public void Add(Component component) => members.Add(component);

    public void Run()
    {
        // What a call creates joins in the next frame.
        int count = members.Count;
        for (int i = 0; i < count; i++)
        {
            var member = members[i];
            // One that was shown only in this frame has not been started yet.
            if (member.Live) member.RunStarted();
            if (member.Live) Call(member);
            else if (member.Destroyed) gone++;
        }
        if (gone == 0) return;
        members.RemoveAll(m => m.Destroyed);
        gone = 0;
    }

    void Call(Component member)
    {
        try
        {
            call(member);
        }
        catch (Exception error)
        {
            Stage.Current.Log.Write(error, member.Object.Path);
        }
    }
}
