using Starstack.Tables;

namespace Starstack.Game;

/// <summary>After the last heart is lost, offers to revive the cats for diamonds or an advert. No answer in time means no.</summary>
public sealed class ResurrectionEndUI : BasePannel
{
    const int Patience = 131;

    static LevelLogic Logic => LevelManager.Instance.lvlLogic;
    static itemInfo Price => new(Goods.Diamonds, sundry.Number(SundryRows.RevivalPrice));

    /// <summary>Seconds left to answer. The countdown ends with the first answer, even if it fails.</summary>
    int intervalTime;

    protected override void OnCreated()
    {
        Press("resurrectionBtn", OnGameresurrectionBtn);
        Press("adResurrectionBtn", () =>
        {
            intervalTime = 0;
            SDKManager.Instance.WatchAd(ADPalcementType.BattleResurgence, Revive);
        });
        Press("disregardBtn", GiveUp);
        Every(1, Tick);
    }

    public override void OnEnable()
    {
        SoundManager.Instance.PauseMusic();
        EventName.closeFireWeapen.Raise();
        // A finger that is still on a cat would open her details over the offer.
        GameEntityManager.instance.LetGo();
        // These would hide the offer until time is up.
        GameUIManager.Close(UIModule.SortHeroDataPanel, UIModule.HeroInfoUI);
        this.ShowPrice("resurrectionBtn/pay", Price);
        SetText("adResurrectionBtn/consumedCountText", $"{Levels.reliveCount}/{Levels.plan.Revivals}");
        intervalTime = sundry.Number(Patience) + 1;
    }

    void Tick()
    {
        // The player can't answer while the connection is lost.
        if (intervalTime == 0 || Object.Stage.Clock.Holds.Any) return;
        intervalTime--;
        SetText("midNumImage/NumText", $"{intervalTime}");
        if (intervalTime == 0) GiveUp();
        else GameSound.PlaySound(SoundIds.LastChance);
    }

    void OnGameresurrectionBtn()
    {
        intervalTime = 0;
        if (!GameHelp.CanAfford(Price))
        {
            GameHelp.ShowPropLanguageTip(Price.id);
            return;
        }
        Net.SendSubdryRevive();
        Revive();
    }

    void Revive()
    {
        SoundManager.Instance.ContinuePlayeMusic();
        Hide();
        Logic.Revive();
    }

    void GiveUp()
    {
        Hide();
        Logic.Lose();
    }
}
