using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A tab whose list holds treasures.</summary>
public abstract class ArtifactListTab : ArtifactTab
{
    List<ArtifactObj> artifacts = [];

    public ArtifactOrder Order { get; set; }

    public override int Count => artifacts.Count;

    public override void Fill(ArtifactSynthesisItem cell, int entry) => cell.Show(entry, artifacts[entry], IsChosen(artifacts[entry].uid));

    public override void Tap(int entry) => Choose(artifacts[entry]);

    public override void Refresh()
    {
        artifacts = Order.Sort(Player.artifactInfo.artifact_obj_list.Values.Where(Fits));
        ShowTable();
    }

    protected virtual bool Fits(ArtifactObj artifact) => true;
    protected abstract bool IsChosen(long uid);
    protected abstract void Choose(ArtifactObj artifact);
    protected abstract void ShowTable();
}
