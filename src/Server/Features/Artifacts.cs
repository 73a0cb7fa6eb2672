using Starstack.Tables;
using static Starstack.Tables.Protocol;

namespace Starstack.Server;

/// <summary>Artifacts. Nothing makes any yet.</summary>
sealed class Artifacts : Feature
{
    public ArtifactInfo all = new();

    [Handles(Artifact.proto_mod, Artifact.proto_artifact_get_info)]
    ArtifactInfo Info() => all;

    public override bool Keeps(item goods) => Tables.Get<artifact>(goods.id) != null;

    public override int Owned(int id) => all.artifact_obj_list.Count(artifact => artifact.id == id);

    public override void Change(List<itemInfo> goods, int source) => throw new RefusedException(Refusal.NotPossible);
}
