using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The two ways to sort a list of treasures: by quality, or by kind.</summary>
public readonly record struct ArtifactOrder(bool ByKind)
{
    const int Quality = 3211, Kind = 3212;

    public int Name => ByKind ? Kind : Quality;

    public ArtifactOrder Other => new(!ByKind);

    public List<ArtifactObj> Sort(IEnumerable<ArtifactObj> artifacts)
    {
        bool byKind = ByKind;
        return [.. artifacts.OrderBy(artifact =>
        {
            var (quality, kind) = item.Get(artifact.id) is { } row ? (-row.quality, row.subclass) : default;
            return byKind ? (kind, quality, -artifact.lv) : (quality, kind, -artifact.lv);
        })];
    }
}
