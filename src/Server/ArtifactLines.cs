using Starstack.Tables;

namespace Starstack.Server;

/// <summary>Rolls the lines of an artifact, each for a different attribute.</summary>
sealed class ArtifactLines(TableSet tables, Random random)
{
    /// <summary>This much refining makes the second row of values twice as likely, the third three times, and so on.</summary>
    const int Twice = 100;

    /// <summary>Adds lines until there are as many as such an artifact has.</summary>
    public void Fill(List<ArtifactAttrObj> lines, ArtifactObj artifact)
    {
        while (lines.Count < Rules(artifact).attribute_number) lines.Add(Roll(artifact, lines, lines.Count + 1));
    }

    /// <summary>Rolls all lines of an artifact anew, except locked ones.</summary>
    public List<ArtifactAttrObj> Reroll(ArtifactObj artifact)
    {
        List<ArtifactAttrObj> lines = [.. artifact.attr_obj_list.Where(line => line.is_locked).Select(line => line.Copy())];
        foreach (var old in artifact.attr_obj_list)
            if (!old.is_locked) lines.Add(Roll(artifact, lines, old.index));
        return [.. lines.OrderBy(line => line.index)];
    }

    artifact_wash Rules(ArtifactObj artifact) => ArtifactPieces.LineRules(tables, artifact.id)!;

    ArtifactAttrObj Roll(ArtifactObj artifact, List<ArtifactAttrObj> others, int index)
    {
        int[] free = [.. Rules(artifact).attribute_range.Distinct().Except(others.Select(line => line.id))];
        return new()
        {
            index = index, id = free[random.Next(free.Length)],
            value = Goods.Rounded(Rules(artifact).value_max * Share(artifact.wash_value)),
        };
    }

    /// <summary>The share of the best value that a line gets.</summary>
    double Share(int refined)
    {
        var rows = tables.All<artifact_wash_value>();
        long[] weights = [.. rows.Select((row, place) => row.weight * (Twice + (long)place * refined))];
        long draw = random.NextInt64(weights.Sum());
        int drawn = 0;
        while (draw >= weights[drawn]) draw -= weights[drawn++];
        return random.Next(rows[drawn].value_range[0], rows[drawn].value_range[1] + 1) / 10000.0;
    }
}
