using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A tab that works on one treasure. A tap on the work table takes it off.</summary>
public abstract class ArtifactSingleTab : ArtifactListTab
{
    protected long Chosen { get; private set; }

    protected ArtifactObj? Artifact => Player.Artifact(Chosen);

    protected override void OnCreated() => Press("place", () => Put(0));

    public override void PutOnTable(long uid) => Chosen = uid;

    protected override bool IsChosen(long uid) => uid == Chosen;

    protected override void Choose(ArtifactObj artifact) => Put(artifact.uid);

    protected override void ShowTable()
    {
        SetActive("place/worn", Artifact != null);
        SetActive("explain", Artifact == null);
        if (Artifact is { } artifact) Find<GearCell>("place/worn/piece").Show(artifact.id, artifact.lv, wearer: 0);
    }

    void Put(long uid)
    {
        PutOnTable(uid);
        Redraw();
    }
}
