using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The client's copy of a player's state. The server fills and changes it; screens read its fields. Each topic has a file
/// of its own; this one: identity, currencies, team level, features and the coins of the level in play.
/// </summary>
public sealed partial class playerModel
{
    const int NameOfNewPlayers = 1555;

    public int id;
    public string account = "";
    public string PlayerName { get; set => field = PlayerNames.Shown(value); } = "";
    public NetPlayerInfo playerInfo { get; private set; } = new();

    /// <summary>The id of the signed-in player; 0 for none.</summary>
    public long roleId { get; private set; }
    public PlayerInfoData playerInfoData => new(PlayerName, $"{roleId}", roleInfo.head_id);
    public long firstLoginTimestamp { get; private set; }
    public long loginTimeStamp = -1;
    long signedInAt;

    /// <summary>The server's time at sign-in, plus what has passed since.</summary>
    public long ServerTime => firstLoginTimestamp + GameHelp.GetCurrentTimeStamp() - signedInAt;
    public bool isLogin { get; private set; }

    /// <summary>Whether the player's first sign-in in this run is complete.</summary>
    public bool isFirstLogin;

    public NetRoleBaseInfo roleInfo = new();
    public readonly PlayerExp playerExp = new();
    public readonly PlayerLevelInfo levelInfo = new();
    public readonly List<int> openFunctionList = [], receivedBoxList = [];

    /// <summary>Gives the account a random name for the logs. Developers choose their own when they sign in.</summary>
    public void OnInit()
    {
        var random = Stage.Current.RulesRandom;
        account = $"guest{random.Range(1000, 10000)}_{random.Range(1000, 10000)}";
        Stage.Current.Preferences.Set(ConstConfig.playerperfsAccount, account);
    }

    public void SetLogin(bool login)
    {
        isLogin = login;
        GameLog.Log($"========SetLogin:{login}");
    }

    public void SetPlayerInfo(NetPlayerInfo info)
    {
        playerInfo = info;
        roleId = info.role_id;
        firstLoginTimestamp = info.server_timestamp;
        signedInAt = GameHelp.GetCurrentTimeStamp();
        SDKGatherCustom.RecordLoginSteps("10", $"{roleId}");
        if (!State.isRelease) return;
        SDKGatherCustom.UpdateGameState(2);
        OperatorRequestManager.instance.SendUserThirdPartyInfo();
        OperatorRequestManager.instance.SendUpdateUserInfo();
        SDKGatherCustom.sdkInitGameUserId($"{roleId}");
    }

    /// <summary>Signs out. All other data stays until another player signs in.</summary>
    public void SignOut() => roleId = 0;

    public void SetPlayerRoleInfo(NetRoleBaseInfo info)
    {
        roleInfo = info;
        PlayerName = info.name;
        if (string.IsNullOrEmpty(info.name))
        {
            PlayerName = Text(NameOfNewPlayers);
            PlayerManager.instance.playerNet.GetRoleInitName(PlayerName);
        }
        (playerExp.Lv, playerExp.TeamExperience) = (info.lv, info.exp);
        EventName.PlayerLvChange.Raise();
        EventName.PlayerLevelUp.Raise();
        EventName.MainEnergUpdateUI.Raise();
    }

    /// <summary>Takes the new totals of currencies, in the order they come.</summary>
    public void UpdatePlayerInfo(NetRoleUpdateInfo info)
    {
        foreach (var entry in info.update_list ?? [])
        {
            switch (entry.key)
            {
                case "gold":
                    roleInfo.gold = entry.value;
                    EventName.CoinChange.Raise();
                    break;
                case "diamond":
                    roleInfo.diamond = entry.value;
                    EventName.DiamondChange.Raise();
                    break;
                case "stone": roleInfo.stone = entry.value; break;
                case "wood": roleInfo.wood = entry.value; break;
                case "iron": roleInfo.iron = entry.value; break;
                case "stamina":
                    roleInfo.stamina = entry.value;
                    EventName.MainEnergUpdateUI.Raise();
                    StaminaSystem.Instance.IsOpenStamin();
                    continue;
                case "exp":
                    AddTeamExperience(entry.value, false);
                    continue;
                default: continue;
            }
            EventName.BuildingNumAdd.Raise();
        }
    }

    /// <summary>
    /// Adds experience, or sets its new total. The client raises the level by itself and tells the server of each one.
    /// </summary>
    public void AddTeamExperience(long experience, bool add)
    {
        playerExp.TeamExperience = add ? playerExp.TeamExperience + experience : experience;
        int before = playerExp.Lv;
        while (!playerExp.IsTop && team_lvup.Get(playerExp.Lv) is { } row && playerExp.TeamExperience >= row.exp)
        {
            playerExp.TeamExperience -= row.exp;
            playerExp.Lv++;
            PlayerManager.instance.playerNet.SendRoleLvUp();
            StaminaSystem.Instance.SetStaminaMax(playerExp.Lv);
            StaminaSystem.Instance.IsOpenStamin();
            if (playerExp.IsTop) break;
            TowerData.Instance.CalRedPointAllTask();
            ActionEventManager.UpgradeLevelEvent(playerExp.Lv - 1, playerExp.Lv);
        }
        if (playerExp.Lv > before)
        {
            GameHelp.OpenFunctionPanelConfig(FunctionShowConditionType.TeamLevel, true);
            EventName.PlayerLevelUp.Raise();
        }
        EventName.PlayerLvChange.Raise();
    }

    /// <summary>Notes a feature as open; one that is new can be reported to the server.</summary>
    public void AddOpenFunctionList(int functionId, bool send)
    {
        if (openFunctionList.Contains(functionId)) return;
        openFunctionList.Add(functionId);
        if (send) Net.SendOpenFunction(functionId);
    }

    public void AddReceivedBox(int boxId)
    {
        if (!receivedBoxList.Contains(boxId)) receivedBoxList.Add(boxId);
    }

    /// <summary>Earns or spends coins of the level in play; never below 0.</summary>
    public void UpdateCatMoney(int delta)
    {
        levelInfo.SetInLevelCatMoney(Math.Max(0, levelInfo.inLevelCatMoney + delta));
        EventName.lvlPropertyChange.Raise();
    }

    public bool CheckCatMoneyCost() => levelInfo.inLevelCatMoney >= levelInfo.callCostCatMoney;

    public void OnResetInLevelMoneny(int value) => levelInfo.SetInLevelCatMoney(value);
}
