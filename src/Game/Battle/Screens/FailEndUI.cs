using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Shows that a level is lost. Three buttons lead to upgrades.</summary>
public sealed class FailEndUI : LevelEndPanel
{
    const int BuildItFirst = 7443, RewardsHeight = 160;

    static readonly (string Button, int Feature, GrowthModuleType Where)[] ways =
    [
        ("grow/catDevelopment", Openings.Heroes, GrowthModuleType.CatCultivation),
        // Not Openings.Equipment: the button leads to a hero's page, which opens earlier than gear.
        ("grow/equipmentUpgrade", Openings.HeroLevels, GrowthModuleType.EquipmentEnhancement),
        ("grow/researchInstituteUpgrade", Openings.Research, GrowthModuleType.ResearchInstituteDevelopment),
    ];

    protected override void OnCreated()
    {
        base.OnCreated();
        Press("challengeBtn", () =>
        {
            if (Levels.plan.Fare.CanPay()) Replay();
        });
        foreach (var (button, feature, where) in ways) Press(button, () => OpenUpgrade(feature, where));
    }

    public override void OnEnable()
    {
        GameSound.PlayOutcome(won: false);
        EventName.closeFireWeapen.Raise();
        State.isMainlevelFall = true;
        ShowLevel(Text(Enter));
        if (Levels.catList.Count > 0) HeroFigures.Show(Find<ScreenSkeleton>("beaten/figure"), Levels.catList[0], "dizzy");
        Manager.UpLoadLevelResult(false);
    }

    /// <summary>Only a daily copy pays after a defeat. Without rewards, all that is above them moves down.</summary>
    protected override void OnRewards(bool any)
    {
        var rewards = FindGo("rewards");
        if (rewards.Active == any) return;
        rewards.Active = any;
        float up = any ? RewardsHeight : -RewardsHeight;
        FindRectTransform("window").Height += up;
        foreach (var part in (string[])["levelTipText", "LvText", "Slider", "heroContent"])
            FindRectTransform(part).Anchored += new Vector2(0, up);
    }

    /// <summary>Leads home, to the page of an upgrade.</summary>
    void OpenUpgrade(int feature, GrowthModuleType where) => GameHelp.OpenFunctionPanelConfig(feature, () =>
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
