using System.Diagnostics.CodeAnalysis;

namespace Starstack.Engine;

/// <summary>
/// A destroyed object or component counts as absent, but a kept reference to it stays. Code that keeps one asks
/// <c>Alive()</c>; the operators <c>?.</c>, <c>??</c> and <c>is null</c> see only the reference.
/// </summary>
public static class Life
{
    public static bool Alive([NotNullWhen(true)] this SceneObject? node) => node is { Destroyed: false };

    public static bool Alive([NotNullWhen(true)] this Component? component) => component is { Destroyed: false };

    /// <summary>The object, or null once it is destroyed: for use with <c>?.</c> and <c>??</c>.</summary>
    public static SceneObject? OrNone(this SceneObject? node) => node.Alive() ? node : null;

    public static T? OrNone<T>(this T? component) where T : Component => component.Alive() ? component : null;
}
