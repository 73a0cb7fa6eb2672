namespace Starstack.Game;

/// <summary>The stars before a walk as a screen of their own. It goes once all are given.</summary>
public sealed class LevelExpeditionUpgradeStarPannel : BasePannel
{
    protected override void OnCreated()
    {
        Press("cover", OnClose);
        Hear(EventName.ExpeditionLvupHero, () =>
        {
            if (Walk.left_hero_star_up_times < 1) OnClose();
        });
    }
}
