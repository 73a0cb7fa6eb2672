using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The ways to temple and treasures. The treasures' page lies over that of the heroes.</summary>
public sealed partial class HeroListUI
{
    void BuildPages()
    {
        Press(["DownPanel/buttons/Artifactoggle", "Artifact/pages/buttons/temple"], OpenTemple);
        Press("DownPanel/buttons/WeapenToggle", () => GameHelp.OpenFunctionPanelConfig(Openings.Artifacts, () => ShowTreasures(true)));
        Press("Artifact/pages/buttons/heroes", () => ShowTreasures(false));
    }

    /// <summary>A jump from elsewhere may lead straight to the treasures.</summary>
    public void ShowPages()
    {
        SetActive("DownPanel/buttons/WeapenToggle", GameHelp.ShowFunctionPanelConfig(Openings.Artifacts));
        ShowTreasures(TowerData.Instance.isOpenArtifacPanel);
        TowerData.Instance.isOpenArtifacPanel = false;
        ArtifactSlots.ShowBadge();
    }

    void ShowTreasures(bool show)
    {
        PutBack();
        SetActive("Artifact", show);
    }

    void OpenTemple()
    {
        PutBack();
        GameHelp.OpenFunctionPanelConfig(Openings.Temple, () => GameUIManager.Open(UIModule.TempleMainPanel));
    }
}
