namespace Starstack.Game;

/// <summary>Finds classes that code knows only by name.</summary>
public static class GameObjectUtils
{
    /// <summary>The class with that name; nothing if there is none, or it isn't a <typeparamref name="T"/>.</summary>
    public static Type? FindClass<T>(string className) =>
        typeof(GameObjectUtils).Assembly.GetType($"{typeof(GameObjectUtils).Namespace}.{className}") is { IsAbstract: false } type
            && type.IsAssignableTo(typeof(T)) ? type : null;
}
