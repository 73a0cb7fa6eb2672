namespace Starstack.Game;

/// <summary>Where players give stars to their cats before a walk, as a screen of its own. It closes once all are given.</summary>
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
