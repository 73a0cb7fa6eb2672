using System.Runtime.CompilerServices;

namespace Starstack.Game;

/// <summary>
/// The name by which a screen is opened, closed and found: a line of <see cref="UIModule"/>, with the same name as the screen's
/// class.
/// </summary>
public sealed class ScreenName(string template, string layer, [CallerMemberName] string name = "")
{
    /// <summary>The name of the class.</summary>
    public string Name => name;

    /// <summary>Where the template lies below "prefab/UI".</summary>
    public string Template => template;

    /// <summary>The layer on which the screen shows unless its opener names another.</summary>
    public string Layer => layer;

    /// <summary>The class. Looked up only when needed: finding all of them would delay the first picture.</summary>
    public Type Class
    {
        get =>
            field ??= GameObjectUtils.FindClass<BasePannel>(name)
                ?? throw new InvalidOperationException($"no class \"{name}\" derives from {nameof(BasePannel)}");
        init;
    }

    /// <summary>The type that the screen must be opened with; null if it takes nothing, or anything.</summary>
    public Type? Data
    {
        get
        {
            for (Type? type = Class; type != null; type = type.BaseType)
                if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(BasePannel<>)) return type.GetGenericArguments()[0];
            return null;
        }
    }

    public override string ToString() => name;
}
