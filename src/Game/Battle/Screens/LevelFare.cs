using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What another fight of a kind costs: stamina in the campaign, a ticket everywhere else.</summary>
/// <param name="Mode">The side mode whose ticket it is; 0 for the campaign.</param>
public sealed record LevelFare(int Item, int Price, int Mode = 0)
{
    const int NotEnough = 1011, Tries = 2047;

    public int Left => GameHelp.GetPropNum(Item);

    /// <summary>What the player would pay to fight at the level in play once more, or at the one behind it.</summary>
    public static LevelFare Of(LevelParam level)
    {
        int mode = level.levelType switch
        {
            LevelType.tower => Openings.Tower,
            LevelType.temple => Openings.Trials,
            LevelType.dailyCopy => CopySteps.Mode(daily_copy.Get(level.curLevelId)?.type ?? 0),
            _ => 0,
        };
        if (gameplay_manage.Get(mode) is { } rules) return new(rules.ticket, rules.ticket_cost, mode);
        var cost = Tables.level.Get(level.curLevelId)?.stamina_cost;
        return new(cost.At(0), cost.At(1));
    }

    /// <summary>Whether the player has it. If not he is offered more, or told that today there is none.</summary>
    public bool IsThere()
    {
        if (Left >= Price) return true;
        if (!OpenShop()) GameHelp.ShowTip(LangageContent.GetLangage(NotEnough).FormatWith(LangageContent.GetLangage(Tries)));
        return false;
    }

    bool OpenShop()
    {
        if (Mode != 0) return TicketOffer.OpenShop(Mode);
        var stamina = StaminaSystem.Instance;
        if (stamina.adEnergLimitCount + stamina.diamondEnergLimitCount <= 0) return false;
        GameUIManager.Open(UIModule.EnergUI);
        return true;
    }
}
