using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Raises the level of a treasure.</summary>
public sealed class ArtifactEnhancingTab : ArtifactSingleTab
{
    const int Level = 3021;

    public override Event<GearCell> SelectItem => EventName.EnhancingSelectItem;

    protected override void OnCreated()
    {
        base.OnCreated();
        Press("place", EventName.EnhancingItemRemove.Raise);
        Press("btnEnhancing", Strengthen);
        Hear(EventName.EnhancingSuccess, () => FindGo("place/worn").Celebrate());
        HearRefused(Protocol.Artifact.GetArtifactStrengthenInfo(), Redraw);
    }

    protected override void ShowTable()
    {
        base.ShowTable();
        var artifact = Artifact;
        bool isTop = artifact?.lv >= artifact_strengthen.All.Count;
        FindButton("btnEnhancing").Interactable = !isTop;
        SetActive("btnEnhancing/top", isTop);
        var price = isTop ? [] : (artifact_strengthen.Get(artifact?.lv ?? 1)?.item_consume).Items();
        FindGo("btnEnhancing/money").ShowCells<CostCell, itemInfo>(price, (cell, cost) => cell.Show(cost, isKnown: artifact != null));
        SetActive("changes", artifact != null);
        if (artifact == null || Tables.artifact.Get(artifact.id) is not { } row) return;

        var (now, next) = (GearGain.Of(row, artifact.lv), GearGain.Of(row, artifact.lv + 1));
        var (level, value) = (Find<HeroUpAttributeItem>("changes/level"), Find<HeroUpAttributeItem>("changes/value"));
        level.UpdateUI(Text(Level), $"{artifact.lv}", $"{artifact.lv + 1}", "arrow-up");
        value.UpdateUI((AttributesType)now.Attribute, now.Text, next.Text);
        level.Rises = value.Rises = !isTop;
    }

    void Strengthen()
    {
        if (Artifact is not { } artifact) GameHelp.ShowTip(PutSomethingIn);
        else if (ArtifactPieces.ObstacleToStrengthening(TableSet.Current, artifact.lv, GameHelp.GetPropNum) is { } obstacle)
            GameHelp.ShowTip(obstacle);
        else
        {
            FindButton("btnEnhancing").Interactable = false;
            Net.SendArtifactSynthesis(artifact.uid);
        }
    }
}
