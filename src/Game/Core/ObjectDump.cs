using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text;

namespace Starstack.Game;

/// <summary>Writes any object as indented text for people to read.</summary>
public static class ObjectDump
{
    const int Deepest = 12;

    public static string FormatObjectForLog(object? value, int indent = 0)
    {
        var text = new StringBuilder();
        Write(text, value, indent, []);
        return text.ToString();
    }

    static void Write(StringBuilder text, object? value, int indent, Stack<object> parents)
    {
        switch (value)
        {
            case null:
                text.Append("null");
                return;
            case string or bool or char or Enum:
                text.Append(value);
                return;
            case IFormattable number when value.GetType().IsPrimitive:
                text.Append(number.ToString(null, CultureInfo.InvariantCulture));
                return;
        }
        // Objects may refer back to each other.
        if (parents.Count >= Deepest || parents.Any(p => ReferenceEquals(p, value)))
        {
            text.Append("...");
            return;
        }
        parents.Push(value);
        switch (value)
        {
            case IDictionary map:
                Block(text, '{', '}', indent, map.Keys.Cast<object>(), (key, inner) =>
                {
                    Write(text, key, inner, parents);
                    text.Append(": ");
                    Write(text, map[key], inner, parents);
                });
                break;
            case IList list:
                Block(text, '[', ']', indent, list.Cast<object?>(), (item, inner) => Write(text, item, inner, parents));
                break;
            default:
                FormatObjectFields(text, value, indent, parents);
                break;
        }
        parents.Pop();
    }

    static void Block<T>(StringBuilder text, char open, char close, int indent, IEnumerable<T> items, Action<T, int> write)
    {
        var all = items.ToArray();
        text.Append(open);
        for (int i = 0; i < all.Length; i++)
        {
            text.Append('\n').Append(' ', (indent + 1) * 4);
            write(all[i], indent + 1);
            if (i < all.Length - 1) text.Append(',');
        }
        if (all.Length > 0) text.Append('\n').Append(' ', indent * 4);
        text.Append(close);
    }

    static void FormatObjectFields(StringBuilder text, object value, int indent, Stack<object> parents)
    {
        const BindingFlags open = BindingFlags.Instance | BindingFlags.Public;
        var type = value.GetType();
        var members = type.GetFields(open).Select(f => (f.Name, Get: (Func<object?>)(() => f.GetValue(value))))
            .Concat(type.GetProperties(open).Where(p => p.GetIndexParameters().Length == 0)
                .Select(p => (p.Name, Get: (Func<object?>)(() => p.GetValue(value))))).ToArray();
        if (members.Length == 0)
        {
            text.Append(value);
            return;
        }
        text.Append(type.Name).Append(" {\n");
        foreach (var (name, get) in members)
        {
            text.Append(' ', (indent + 1) * 4).Append(name).Append(": ");
            object? member;
            try
            {
                member = get();
            }
            catch (Exception)
            {
                member = "<cannot evaluate>";
            }
            Write(text, member, indent + 1, parents);
            text.Append(",\n");
        }
        text.Append(' ', indent * 4).Append('}');
    }
}
