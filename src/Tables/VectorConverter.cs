using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Starstack.Tables;

/// <summary>Places and lengths: {"x": 1, "y": 0.5, "z": 0}; what is missing is 0.</summary>
sealed class VectorConverter : JsonConverter<Vector3>
{
    public override Vector3 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        var parts = JsonSerializer.Deserialize<Dictionary<string, float>>(ref reader, options)!;
        return new Vector3(parts.GetValueOrDefault("x"), parts.GetValueOrDefault("y"), parts.GetValueOrDefault("z"));
    }

    public override void Write(Utf8JsonWriter writer, Vector3 value, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        writer.WriteNumber("x", value.X);
        writer.WriteNumber("y", value.Y);
        writer.WriteNumber("z", value.Z);
        writer.WriteEndObject();
    }
}
