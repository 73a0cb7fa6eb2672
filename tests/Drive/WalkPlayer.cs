using Starstack.Game;
using Starstack.Tables;

namespace Starstack.Drive;

/// <summary>
/// Walks by touch, like a person, until the walk is over or the food is eaten. The careful one gives its stars to a few and helps
/// where it can; the careless one spreads them over all cats and refuses.
/// </summary>
sealed class WalkPlayer(Driver driver, bool careful)
{
    /// <summary>Seconds after which anything the player can't hurry is over.</summary>
    const double Patience = 240;

    string[] Buttons => [SaysYes ? "yes" : "no", "buttonFight", "buttonExplore", "btnPaper", SaysYes ? "Mid/rightBtn" : "Mid/leftBtn"];

    bool SaysYes =>
        careful && LevelExpeditionManage.instance.Met is { } met
            && Expeditions.Price(met, GameHelp.GetPropNum).TrueForAll(item => GameHelp.GetPropNum(item.id) >= item.num);

    public string Play()
    {
        int stars = Walk.left_hero_star_up_times, fights = 0;
        for (int i = 0; Walk.left_hero_star_up_times > 0 && i < 50; i++)
        {
            driver.Touch($"cat{(careful ? i / 3 : i) % 5 + 1}");
            driver.Run(0.5);
        }
        for (double waited = 0; !IsOver; waited += 0.5)
        {
            if (waited > Patience) throw new DriveException($"the walk is stuck in phase {Walk.expeditionState}");
            if (Array.Find(Buttons, driver.Touch) is { } pressed)
            {
                waited = 0;
                if (pressed == "buttonFight") fights++;
            }
            driver.Run(0.5);
        }
        int lost = Walk.event_handle_log_obj_list.Count(line =>
            expedition_event_content.Get(line.event_id)?.type == Expeditions.Fight && line.event_args is [Expeditions.No]);
        return $"gave {stars} stars, met {Walk.event_handle_log_obj_list.Count(line => line.event_args.Count > 0)}, fought {fights} and lost {lost}; food left {Walk.catfood}";
    }

    static bool IsOver =>
        !HorizontalLevelManager.IsThere || GameUIManager.isVisible(UIModule.LevelExpeditionSettlementPannel)
            || GameUIManager.isVisible(UIModule.LevelExpeditionBuyPannel);
}
