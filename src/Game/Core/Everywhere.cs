namespace Starstack.Game;

/// <summary>Names that mean the same in all of the game's code: the project files import them everywhere.</summary>
public static class Everywhere
{
    /// <summary>A text of the language table in the player's language, with its placeholders filled.</summary>
    public static string Text(int id, params object[] values) => LangageContent.GetLangage(id, values);

    /// <summary>The player, and what they have.</summary>
    public static playerModel Player => PlayerManager.instance.SelfPlayer;

    /// <summary>The state of this run of the game.</summary>
    public static GameGlobalVar State => GameGlobalVar.instance;

    /// <summary>Requests to the server.</summary>
    public static GameNetLogic Net => GameNetWork.instance.netLogic;

    public static TownDataManger Town => TownDataManger.Instance;

    /// <summary>The campaign's progress, and the level in play.</summary>
    public static LevelParam Levels => LevelManager.Instance.lvlLogic.levelParam;

    /// <summary>The expedition, whether or not a run is under way.</summary>
    public static LevelExpeditionParam Walk => LevelExpeditionManage.instance.param;

    public static PvpParam Arena => PvpManager.instance.param;
}
