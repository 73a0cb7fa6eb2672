using System.Collections;
using System.Globalization;
using System.Numerics;

namespace Starstack.Engine;

/// <summary>Turns the texts of templates into values of component fields.</summary>
static class FieldText
{
    /// <summary>
    /// Reads a value of a type. Numbers of a pair or of insets are separated by commas, the items of a list by
    /// bars. <paramref name="find"/> looks up what is named: nodes, components, sprites and other content.
    /// </summary>
    public static object? Read(string text, Type type, Func<string, Type, object?> find)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return text;
        if (type == typeof(bool)) return bool.Parse(text);
        if (type.IsEnum) return Enum.Parse(type, text.Replace("-", ""), ignoreCase: true);
        if (type == typeof(Color)) return Color.Parse(text);
        if (type == typeof(Vector2)) return Pair(text);
        if (type == typeof(Vector3)) return Place(text);
        if (type == typeof(Insets)) return Insets(text);
        if (type == typeof(Curve)) return new Curve(Array.ConvertAll(text.Split('|'), key => (Pair(key).X, Pair(key).Y)));
        if (type.IsPrimitive) return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        if (type.IsArray) return Items(text, type.GetElementType()!, find).ToArray(type.GetElementType()!);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
        {
            var list = (IList)Activator.CreateInstance(type)!;
            foreach (var item in Items(text, type.GenericTypeArguments[0], find)) list.Add(item);
            return list;
        }
        return find(text, type);
    }

    public static float[] Numbers(string text) =>
        Array.ConvertAll(text.Split(',', StringSplitOptions.TrimEntries), t => float.Parse(t, CultureInfo.InvariantCulture));

    /// <summary>Two or three numbers: z may be left out.</summary>
    static Vector3 Place(string text)
    {
        var numbers = Numbers(text);
        return new Vector3(numbers[0], numbers[1], numbers.ElementAtOrDefault(2));
    }

    /// <summary>Two numbers, or one that counts for both.</summary>
    public static Vector2 Pair(string text)
    {
        var numbers = Numbers(text);
        return new Vector2(numbers[0], numbers[^1]);
    }

    /// <summary>Left, top, right, bottom; or one for all; or one for the sides and one for top and bottom.</summary>
    public static Insets Insets(string text)
    {
        var n = Numbers(text);
        return n.Length == 4 ? new Insets(n[0], n[1], n[2], n[3]) : new Insets(n[0], n[^1], n[0], n[^1]);
    }

    static ArrayList Items(string text, Type type, Func<string, Type, object?> find) =>
        text.Length == 0 ? [] : new(text.Split('|').Select(item => Read(item, type, find)).ToArray());
}
