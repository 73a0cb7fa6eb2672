using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Text;
using System.Text.Json;

namespace Starstack.Tables;

/// <summary>
/// Reads the rows of tables by the rules of <see cref="Json"/>, but keeps nulls, so that the check of all data can report
/// them. Json's serializer would first have to analyse more than a hundred record types, which takes ten times as long as
/// the reading itself.
/// </summary>
ref struct RecordReader(ReadOnlySpan<byte> text)
{
    /// <summary>Some editors add a byte order mark.</summary>
    static ReadOnlySpan<byte> ByteOrderMark => [0xEF, 0xBB, 0xBF];

    static readonly ConcurrentDictionary<Type, (byte[] Name, FieldInfo Info)[]> known = new();

    Utf8JsonReader json = new(text.StartsWith(ByteOrderMark) ? text[ByteOrderMark.Length..] : text,
        new JsonReaderOptions { CommentHandling = JsonCommentHandling.Skip });

    /// <summary>Entries of the lists that are being read.</summary>
    readonly List<object?> pendingEntries = [];

    /// <summary>Reads a table's file: {"version": "1", "datas": [rows]}.</summary>
    public void ReadTable<T>(out string? version, out List<T> rows) where T : new()
    {
        (version, rows) = (null, []);
        bool inRows = false;
        try
        {
            json.Read();
            Expect(JsonTokenType.StartObject, "{");
            while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
            {
                bool isRows = json.ValueTextEquals("datas"u8), isVersion = json.ValueTextEquals("version"u8);
                json.Read();
                if (isVersion) version = (string?)Value(typeof(string));
                else if (!isRows) json.Skip();
                else
                {
                    Expect(JsonTokenType.StartArray, "[");
                    inRows = true;
                    while (json.Read() && json.TokenType != JsonTokenType.EndArray) rows.Add((T)Record(typeof(T)));
                    inRows = false;
                }
            }
        }
        catch (Exception fault) when (fault is InvalidOperationException or FormatException or OverflowException)
        {
            throw new JsonException((inRows ? $"row {rows.Count + 1}: " : "") + fault.Message, fault);
        }
    }

    object Record(Type type)
    {
        Expect(JsonTokenType.StartObject, "{");
        var record = Activator.CreateInstance(type)!;
        var fields = known.GetOrAdd(type, record => [.. record.GetFields(BindingFlags.Public | BindingFlags.Instance)
            .OrderBy(field => field.DeclaringType == record).Select(field => (Encoding.UTF8.GetBytes(field.Name), field))]);
        int next = 0;
        while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
        {
            // Columns usually come in order, so the search starts at the last one found.
            int tried = 0;
            while (tried < fields.Length && !json.ValueTextEquals(fields[next].Name))
            {
                next = (next + 1) % fields.Length;
                tried++;
            }
            json.Read();
            if (tried == fields.Length) json.Skip();
            else fields[next].Info.SetValue(record, Value(fields[next].Info.FieldType));
        }
        return record;
    }

    object? Value(Type type)
    {
        if (type == typeof(int)) return Number();
        if (type == typeof(float))
            return json.TokenType == JsonTokenType.String ? float.Parse(json.GetString()!, CultureInfo.InvariantCulture) : json.GetSingle();
        if (json.TokenType == JsonTokenType.Null) return null;
        if (type == typeof(string)) return json.GetString();
        if (!type.IsArray) return Record(type);

        Expect(JsonTokenType.StartArray, "[");
        return type == typeof(int[]) ? Numbers() : List(type.GetElementType()!);
    }

    int[] Numbers()
    {
        Span<int> numbers = stackalloc int[16];
        int count = 0;
        while (json.Read() && json.TokenType != JsonTokenType.EndArray)
        {
            if (count == numbers.Length) numbers = Wider(numbers);
            numbers[count++] = Number();
        }
        return numbers[..count].ToArray();
    }

    static Span<int> Wider(Span<int> numbers)
    {
        var wider = new int[numbers.Length * 2];
        numbers.CopyTo(wider);
        return wider;
    }

    Array List(Type entry)
    {
        int start = pendingEntries.Count;
        while (json.Read() && json.TokenType != JsonTokenType.EndArray) pendingEntries.Add(Value(entry));
        var list = Array.CreateInstance(entry, pendingEntries.Count - start);
        for (int i = 0; i < list.Length; i++) list.SetValue(pendingEntries[start + i], i);
        pendingEntries.RemoveRange(start, list.Length);
        return list;
    }

    int Number() => json.TokenType == JsonTokenType.String ? int.Parse(json.GetString()!, CultureInfo.InvariantCulture) : json.GetInt32();

    readonly void Expect(JsonTokenType token, string sign)
    {
        if (json.TokenType != token) throw new FormatException($"{sign} is missing");
    }
}
