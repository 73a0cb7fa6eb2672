using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Hands out a floor's stars, one per tap on a cat. Then the climb goes on.</summary>
public sealed class TowerUpStartPanel : BasePannel
{
    const int StarsLeft = 1528;

    static TowerData Tower => TowerData.Instance;

    protected override void OnCreated()
    {
        Press("bg/closeBtn", OnClose);
        Press("bg/sureButton", GoOn);
        Press("bg/disButton", () =>
        {
            Tower.TakeStarsBack();
            Refresh();
        });
        foreach (int place in Enumerable.Range(0, LineUps.Places))
            Press($"bg/cats/cat{place + 1}", () =>
            {
                if (!Tower.CanRaise(place)) return;
                GameSound.PlaySound(SoundIds.Coin);
                Tower.Raise(place);
                Refresh();
                FindGo($"bg/cats/cat{place + 1}/stars").Pop();
            });
        // After refusing a star, the server sends how many there really are.
        Hear(EventName.isTimeFinshResh, Refresh);
    }

    public override void OnEnable() => Refresh();

    public override void SwitchLanguages() => Refresh();

    /// <summary>Shows the cats that get the stars: the line-up that the floor's entry will show.</summary>
    void Refresh()
    {
        SetText("bg/numText", LangageContent.Named(StarsLeft, Tower.TowerMainData.queue_starup_times));
        var climbers = State.fireIDs[HeroQueues.For(Openings.Tower)];
        for (int i = 0; i < LineUps.Places; i++)
        {
            int hero = climbers.ElementAtOrDefault(i), stars = Tower.startLevelList[i];
            string cat = $"bg/cats/cat{i + 1}";
            SetActive(cat, hero != 0);
            Find<HeroCell>(cat + "/hero").Show(hero);
            SetSprite(cat + "/stars", $"star-badge-{stars}");
            ShowCamp(cat + "/camp", Tables.cat.Get(hero)?.camp ?? 0);
            SetActive(cat + "/top", stars >= Tower.Floor.star_max);
        }
    }

    /// <summary>Shows a cat's camp if the floor helps it: a star does most for such a cat.</summary>
    void ShowCamp(string badge, int camp)
    {
        bool isHelped = TowerFloors.Damage(Tower.Floor, camp) > 0;
        SetActive(badge, isHelped);
        if (isHelped) SetSprite(badge, cat_camp.Get(camp)!.res);
    }

    /// <summary>Closes, and goes on to the floor. Without any stars given it only closes: the player may want to think again.</summary>
    void GoOn()
    {
        OnClose();
        if (Tower.TowerMainData.queue_starup_times != Tower.Floor.star_number) GameUIManager.Open(UIModule.TowerChalleng, Tower.Floor);
    }
}
