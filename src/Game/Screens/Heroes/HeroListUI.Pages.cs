using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The buttons to temple and treasures. The treasures' page lies over the heroes' page.</summary>
public sealed partial class HeroListUI
{
    void BuildPages()
    {
        Press(["DownPanel/buttons/Artifactoggle", "Artifact/pages/buttons/temple"], OpenTemple);
        Press("DownPanel/buttons/WeapenToggle", () => GameHelp.OpenFunctionPanelConfig(Openings.Artifacts, () => ShowTreasures(true)));
        Press("Artifact/pages/buttons/heroes", () => ShowTreasures(false));
        Hear(EventName.TempleOpenHerolist, () => ShowTreasures(false));
    }

    void ShowPages()
    {
        SetActive("DownPanel/buttons/WeapenToggle", GameHelp.ShowFunctionPanelConfig(Openings.Artifacts));
        ShowTreasures(false);
        ArtifactSlots.ShowBadge();
    }

    public void ShowTreasures(bool isOpenArtifacPanel)
    {
        PutBack();
        SetActive("Artifact", isOpenArtifacPanel);
    }

    void OpenTemple()
    {
        PutBack();
        GameHelp.OpenFunctionPanelConfig(Openings.Temple, () => GameUIManager.Open(UIModule.TempleMainPanel));
    }
}
