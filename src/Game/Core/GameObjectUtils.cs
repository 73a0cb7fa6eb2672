namespace Starstack.Game;

/// <summary>Makes objects whose class only tables and lists name.</summary>
public static class GameObjectUtils
{
    /// <summary>A new object of the class with that name; nothing when there is none, or it is no <typeparamref name="T"/>.</summary>
    public static T? CreateObject<T>(string className) where T : class =>
        FindClass<T>(className) is { } type ? (T)Activator.CreateInstance(type)! : null;

    public static Type? FindClass<T>(string className) =>
        typeof(GameObjectUtils).Assembly.GetType($"{typeof(GameObjectUtils).Namespace}.{className}") is { IsAbstract: false } type && type.IsAssignableTo(typeof(T)) ? type : null;
}
