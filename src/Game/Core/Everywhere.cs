namespace Starstack.Game;

/// <summary>Words that mean the same in all of the game's code: project files bring them into every file.</summary>
public static class Everywhere
{
    /// <summary>A text of the language table in the player's language, with what belongs into its places.</summary>
    public static string Text(int id, params object[] values) => LangageContent.GetLangage(id, values);

    /// <summary>Who plays, and what he has.</summary>
    public static playerModel Player => PlayerManager.instance.SelfPlayer;

    /// <summary>What this run of the game keeps in mind.</summary>
    public static GameGlobalVar State => GameGlobalVar.instance;

    /// <summary>Requests to the server.</summary>
    public static GameNetLogic Net => GameNetWork.instance.netLogic;

    public static TownDataManger Town => TownDataManger.Instance;

    /// <summary>The campaign as far as it is won, and the level in play.</summary>
    public static LevelParam Levels => LevelManager.Instance.lvlLogic.levelParam;

    /// <summary>The expedition under way.</summary>
    public static LevelExpeditionParam Walk => LevelExpeditionManage.instance.param;

    public static PvpParam Arena => PvpManager.instance.param;
}
