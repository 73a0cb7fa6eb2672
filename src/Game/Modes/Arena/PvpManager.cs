using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The arena: what is known of it, its side of the protocol, and what its matches cost.</summary>
public sealed class PvpManager : Singleton<PvpManager>
{
    const int NoMoreToday = 1515, NoCard = 7735;

    public PvpParam param { get; private set; } = new();
    public PvpNet pvpNet { get; } = new();

    static int Cost => gameplay_manage.Get(Openings.Arena)!.ticket_cost;

    public override void Init()
    {
        pvpNet.AddEvent();
        PlayerManager.instance.PlayerChanged += () => param = new PvpParam();
        _ = PvpLevelManager.instance;
    }

    /// <summary>Tells the server how the fight ended.</summary>
    public void OnUpLoadResultInfo(bool result) => pvpNet.SendArenaChallenge(param.defRoleId, "0", "0", result);

    /// <summary>For developers: leaves the current match, if any, and starts another one against the last opponent.</summary>
    public void OnEnterPvpLevel()
    {
        if (param.NetArenaFightRoleInfo.fight_role_info.hero_fight_queue_obj.hero_base_obj_list.Count == 0) return;
        PvpLevelManager.instance.OnPvpLvlEnd();
        PvpLevelManager.instance.OnEnterLevel();
    }

    /// <summary>Whether a match can begin. Players without a ticket are offered one, or told that there are none today.</summary>
    public static bool CanPay()
    {
        if (!HeroQueues.HasHeroes(State.fightCatIds)) return false;
        if (instance.param.NetArenaInfo.tickets >= Cost) return true;
        OpenTicketShop();
        return false;
    }

    public static void OpenTicketShop()
    {
        if (!TicketOffer.OpenShop(Openings.Arena)) GameHelp.ShowTip(NoMoreToday);
    }

    /// <summary>Writes on a button what a match costs; red when there are too few tickets.</summary>
    public static void ShowFare(SceneObject price)
    {
        if (price.Find("text")?.Get<Label>() is not { } text) return;
        (text.Text, text.Color) = ($"{Cost}", PriceTag.ColourOf(instance.param.NetArenaInfo.tickets >= Cost));
    }

    /// <summary>Whether an opponent is a stray: one without a player.</summary>
    public static bool IsRobot(long roleId) => arena_robot.All.Any(row => row.id == roleId);

    /// <summary>Shows the card of an opponent in the ring. Strays have none.</summary>
    public static void OpenPlayerInfo(long roleId)
    {
        if (IsRobot(roleId)) GameHelp.ShowTip(NoCard);
        else PlayerInfoPanel.OpenFor(roleId);
    }

    public override void Dispose() { }
}
