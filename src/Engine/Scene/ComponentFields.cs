using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Starstack.Engine;

/// <summary>Marks a property that templates can set and that copies keep. Public fields need no mark.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class FieldAttribute : Attribute;

/// <summary>The fields of one component class: templates set them, and copies keep them.</summary>
public sealed class ComponentFields
{
    static readonly ConcurrentDictionary<Type, ComponentFields> Known = new();

    readonly Dictionary<string, ComponentField> byName = new(StringComparer.OrdinalIgnoreCase);

    ComponentFields(Type type)
    {
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
            if (!field.IsInitOnly && !typeof(Delegate).IsAssignableFrom(field.FieldType))
                byName[field.Name] = new ComponentField(field.Name, field.FieldType, field.GetValue, field.SetValue);
        foreach (var property in type.GetProperties(BindingFlags.Instance | BindingFlags.Public))
            if (property.IsDefined(typeof(FieldAttribute)))
                byName[property.Name] = new ComponentField(property.Name, property.PropertyType, property.GetValue, property.SetValue);
    }

    public static ComponentFields Of(Type type) => Known.GetOrAdd(type, t => new ComponentFields(t));

    public ComponentField? Find(string name) => byName.GetValueOrDefault(name);

    /// <summary>Copies all values; references to nodes and components go through <paramref name="map"/>.</summary>
    internal void Copy(Component from, Component to, Func<object, object> map)
    {
        foreach (var field in byName.Values)
            field.Set(to, Translate(field.Get(from), map));
    }

    static object? Translate(object? value, Func<object, object> map)
    {
        switch (value)
        {
            case SceneObject or Component:
                return map(value);
            case ImageEffect effect:
                return effect.Copy();
            case Array array:
                var copy = (Array)array.Clone();
                for (int i = 0; i < copy.Length; i++) copy.SetValue(Translate(copy.GetValue(i), map), i);
                return copy;
            case IList list when value.GetType().IsGenericType:
                var result = (IList)Activator.CreateInstance(value.GetType())!;
                foreach (var item in list) result.Add(Translate(item, map));
                return result;
            default:
                return value;
        }
    }
}

public sealed record ComponentField(string Name, Type Type, Func<object, object?> Get, Action<object, object?> Set);
