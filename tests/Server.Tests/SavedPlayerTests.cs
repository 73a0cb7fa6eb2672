using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using Starstack.Tables;
using Xunit;

namespace Starstack.Server.Tests;

/// <summary>
/// A player as an earlier server saved them, with a little of everything. A field or feature that changed its name
/// would be empty for all existing players; the summary of <see cref="Feature"/> tells how to read a field's old name.
/// </summary>
public sealed class SavedPlayerTests
{
    static readonly JsonSerializerOptions Strict = new(Json.Options) { UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow };

    [Fact]
    public void An_older_save_is_read_in_full()
    {
        using var text = typeof(SavedPlayerTests).Assembly.GetManifestResourceStream("player")!;
        foreach (var kept in JsonDocument.Parse(text).RootElement.EnumerateObject())
        {
            var feature = Handler.Features.SingleOrDefault(type => type.Name == kept.Name);
            Assert.True(feature != null, $"players have saved \"{kept.Name}\", but no feature reads it");
            kept.Value.Deserialize(feature, Strict);
        }
    }

    /// <summary>A new field belongs into player.json too, or nobody would notice when its name changes.</summary>
    [Fact]
    public void The_older_save_has_every_field()
    {
        using var text = typeof(SavedPlayerTests).Assembly.GetManifestResourceStream("player")!;
        var kept = JsonDocument.Parse(text).RootElement;
        Assert.Empty(
            from feature in Handler.Features
            from field in feature.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
            where !kept.TryGetProperty(feature.Name, out var fields) || !fields.TryGetProperty(field.Name, out _)
            select $"{feature.Name}.{field.Name}");
    }

    /// <summary>What a feature can work out again needn't be saved with every change.</summary>
    [Fact]
    public void Features_save_only_their_fields() => Assert.Empty(
        from feature in Handler.Features
        from part in Json.Options.GetTypeInfo(feature).Properties
        where part is { Get: not null, AttributeProvider: not FieldInfo }
        select $"{feature.Name}.{part.Name}");
}
