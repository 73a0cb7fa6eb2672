using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What a piece or a treasure adds to an attribute.</summary>
/// <param name="Format">Whether the value is a number or a rate (<see cref="FormatType"/>).</param>
public readonly record struct GearGain(int Attribute, int Value, int Format)
{
    /// <summary>The value as players read it.</summary>
    public string Text => Rates.Text(Value, Format);

    public string Name => Text(attribute_type.Get(Attribute)?.lang_id ?? 0);

    /// <summary>What a piece adds by itself at a level.</summary>
    public static List<GearGain> Of(int piece, int level) => equipment.Get(piece) is not { } row ? []
        : [.. row.attribute_foun.Select((gain, i) => new GearGain(gain.At(0), EquipmentPieces.Value(row, i, level), row.format))];

    /// <summary>What a treasure adds by itself.</summary>
    public static GearGain Of(artifact treasure, int level) =>
        new(treasure.attribute_foun.At(0), ArtifactPieces.Value(treasure, level), treasure.format);

    /// <summary>A line of a treasure.</summary>
    public static GearGain Of(ArtifactAttrObj line) => new(line.id, line.value, (int)FormatType.ratio);

    /// <summary>One of the extra lines of a piece: its name, and its value unless it is a buff.</summary>
    public static (string Name, string Value) Of(equipment_skill line) => line switch
    {
        { type: 2, skill: [var id, ..] } => (buff.Get(id)?.buff_name ?? "", ""),
        { skill: [var attribute, var value, ..] } =>
            (new GearGain(attribute, value, line.format).Name, "+" + Rates.Text(value, line.format)),
        _ => ("", ""),
    };
}
