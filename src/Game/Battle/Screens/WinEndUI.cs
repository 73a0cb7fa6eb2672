using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Shows that a level is won: the line-up cheers, the server's rewards fall in, and the next level waits.</summary>
public sealed class WinEndUI : LevelEndPanel
{
    protected override void OnCreated()
    {
        base.OnCreated();
        Press("challengeBtn", OnGameChalleng);
    }

    public override void OnEnable()
    {
        GameSound.PlayOutcome(won: true);
        EventName.closeFireWeapen.Raise();
        ShowLevel(Levels.plan.NextWord);
        Find<CheeringCats>("cats").Show(Levels.catList.Distinct());
        State.isMainlevelFall = false;
        Manager.UpLoadLevelResult(true);
    }

    /// <summary>Leads on to the next level; if there is none, this one begins again.</summary>
    void OnGameChalleng()
    {
        var plan = Levels.plan;
        if (!plan.Fare.CanPay()) return;
        if (plan.Next == plan.Id)
        {
            Replay();
            return;
        }
        OnClose();
        plan.EnterNext();
    }
}
