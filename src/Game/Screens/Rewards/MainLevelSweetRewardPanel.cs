using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What a quick pass of a level has brought, and a button for another one.</summary>
public sealed class MainLevelSweetRewardPanel : RewardListPanel
{
    const int LeftToday = 3320, UsedUp = 7051;

    protected override void OnCreated()
    {
        Press(["Middle/closeBtn", "Middle/disButton"], OnClose);
        Press("Middle/sureButton", () =>
        {
            QuickPasses.Take(Levels.curLevelId, Text(UsedUp));
            ShowLeft();
        });
        Hear(EventName.ReshSweepMainLevelUI, ShowLeft);
        Hear(EventName.PlayerLvChange, ShowTeam);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        SwitchLanguages();
        SetText("Middle/sureButton/pay/text", $"{level.Get(Levels.curLevelId)?.stamina_cost.At(1)}");
    }

    public override void SwitchLanguages()
    {
        ShowTeam();
        ShowLeft();
    }

    void ShowLeft() => SetText("Middle/left", LangageContent.Named(LeftToday, Levels.sweetTimes));

    void ShowTeam()
    {
        var team = Player.playerExp;
        SetText("Middle/level", LangageContent.Level(team.Lv));
        SetText("Middle/bar/text", team.ProgressText);
        FindImage("Middle/bar/fill").FillAmount = team.Progress;
        SetIcon("Middle/face/mask/cat", Player.roleInfo.head_id);
    }
}
