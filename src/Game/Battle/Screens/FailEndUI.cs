using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A level is lost. Somebody of the line-up says what to try, and three ways lead to where one grows.</summary>
public sealed class FailEndUI : LevelEndPanel
{
    const int BuildItFirst = 7443;

    /// <summary>What the cats have to say about the fight; they are asked before they leave the board.</summary>
    string advice = "";

    protected override void OnCreated()
    {
        base.OnCreated();
        Press("challengeBtn", () =>
        {
            if (Levels.plan.Fare.IsThere()) Replay();
        });
        Press("grow/catDevelopment", () => Grow(Openings.Heroes, GrowthModuleType.CatCultivation));
        Press("grow/equipmentUpgrade", () => Grow(Openings.Equipment, GrowthModuleType.EquipmentEnhancement));
        Press("grow/researchInstituteUpgrade", () => Grow(Openings.Research, GrowthModuleType.ResearchInstituteDevelopment));
    }

    public override void OnInitData(object? datas) => advice = datas as string ?? "";

    public override void OnEnable()
    {
        SoundManager.Instance.PauseMusic();
        GameSound.PlaySound(SoundIds.Defeat);
        EventName.closeFireWeapen.Raise();
        State.isMainlevelFall = true;
        ShowLevel(Text(Enter));
        if (Levels.catList.Count > 0) HeroFigures.Show(Find<ScreenSkeleton>("beaten/figure"), cat.Get(Levels.catList[0])?.model ?? 0, "dizzy");
        SetText("advice/text", advice);
        Manager.UpLoadLevelResult(false);
    }

    /// <summary>A daily copy pays something even then; who has got nothing gets advice.</summary>
    protected override void OnRewards(bool any) => SetActive("advice", !any && advice != "");

    /// <summary>Leads home, to the page where something grows.</summary>
    void Grow(int feature, GrowthModuleType where) => GameHelp.OpenFunctionPanelConfig(feature, () =>
    {
        if (where == GrowthModuleType.ResearchInstituteDevelopment && !Town.HasInstitute)
        {
            GameHelp.ShowTip(BuildItFirst);
            return;
        }
        State.failSelectGrowthModuleType = where;
        Leave();
    });
}
