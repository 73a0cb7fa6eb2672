using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Raises the level of a treasure.</summary>
public sealed class ArtifactEnhancingTab : ArtifactListTab
{
    const int Level = 3021;

    long chosen;

    protected override void OnCreated()
    {
        Press("place", () => Put(0));
        Press("btnEnhancing", Strengthen);
        Hear(EventName.EnhancingSuccess, () => FindGo("place/worn").Pop());
        HearRefused(Protocol.Artifact.GetArtifactStrengthenInfo(), Redraw);
    }

    public override void Lay(long uid) => chosen = uid;

    protected override bool IsChosen(long uid) => uid == chosen;

    protected override void Choose(ArtifactObj artifact) => Put(artifact.uid == chosen ? 0 : artifact.uid);

    void Put(long uid)
    {
        chosen = uid;
        Redraw();
    }

    protected override void ShowTable()
    {
        var artifact = Find(chosen);
        SetActive("place/worn", artifact != null);
        SetActive("changes", artifact != null);
        SetActive("explain", artifact == null);
        bool isTop = artifact?.lv >= artifact_strengthen.All.Count;
        FindButton("btnEnhancing").Interactable = !isTop;
        SetActive("btnEnhancing/top", isTop);
        var step = artifact_strengthen.Get(artifact?.lv ?? 1);
        FindGo("btnEnhancing/money").ShowCells<CostCell, itemInfo>(isTop ? [] : (step?.item_consume).Items(), (cell, price) => cell.Show(price, isKnown: artifact != null));
        if (artifact == null || Tables.artifact.Get(artifact.id) is not { } row) return;

        Find<GearCell>("place/worn/piece").Show(artifact.id, artifact.lv, wearer: 0);
        var (now, next) = (GearGain.Of(row, artifact.lv), GearGain.Of(row, artifact.lv + 1));
        var (level, value) = (Find<HeroUpAttributeItem>("changes/level"), Find<HeroUpAttributeItem>("changes/value"));
        level.UpdateUI(LangageContent.GetLangage(Level), $"{artifact.lv}", $"{artifact.lv + 1}", "arrow-up");
        value.UpdateUI((AttributesType)now.Attribute, now.Text, next.Text);
        level.Rises = value.Rises = !isTop;
    }

    void Strengthen()
    {
        if (Find(chosen) is not { } artifact) return;
        if (ArtifactPieces.Strengthen(TableSet.Current, artifact.lv, GameHelp.GetPropNum) is { } obstacle)
        {
            GameHelp.ShowTip(obstacle);
            return;
        }
        FindButton("btnEnhancing").Interactable = false;
        Net.SendArtifactSynthesis(chosen);
    }
}
