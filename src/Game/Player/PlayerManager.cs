using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The player's state, which all code reaches as <see cref="Everywhere.Player"/>.</summary>
public sealed class PlayerManager : Singleton<PlayerManager>
{
    const int selfPlayerId = 1;

    /// <summary>The sundry row with the price of a level's first cat.</summary>
    const int FirstCall = 101;

    readonly Dictionary<int, playerModel> _playerDic = [];

    public PlayerNetLogic playerNet { get; } = new();

    public playerModel SelfPlayer => GeneratorPlayer(selfPlayerId);

    /// <summary>Raised when another account has signed in: what belonged to the last one must go.</summary>
    public event Action? PlayerChanged;

    /// <summary>Called once, before any sign-in.</summary>
    public void OnInit()
    {
        EventName.AddCatMoneny.Hear(amount => SelfPlayer.UpdateCatMoney(amount));
        playerNet.AddEvent();
    }

    /// <summary>A player's model, created if there is none yet.</summary>
    public playerModel GeneratorPlayer(int playerId)
    {
        if (!_playerDic.TryGetValue(playerId, out var player))
        {
            _playerDic[playerId] = player = new playerModel { id = playerId };
            player.OnInit();
        }
        return player;
    }

    public playerModel? GetPlayer(int playerId) => _playerDic.GetValueOrDefault(playerId);

    /// <summary>Starts an empty model if another role than before has signed in.</summary>
    public void OnSignedIn(long roleId)
    {
        var before = SelfPlayer;
        if (before.playerInfo.role_id == 0 || before.playerInfo.role_id == roleId) return;
        _playerDic[selfPlayerId] = new playerModel { id = selfPlayerId, account = before.account };
        PlayerPrefNet.ForgetCaches();
        RedDotManager.instance.Clear();
        PlayerChanged?.Invoke();
        OnInitSelfData();
    }

    /// <summary>Called when another account has signed in, and whenever the game begins after a sign-in.</summary>
    public void OnInitSelfData()
    {
        SelfPlayer.loginTimeStamp = GameNetWork.instance.playerLoginTime;
        foreach (var shop in shop_type.All) SelfPlayer.AddShopTimeData(shop.id, 0, 0);
    }

    public void OnReset()
    {
        SelfPlayer.levelInfo.SetInLevelCatMoney(0);
        SelfPlayer.levelInfo.callCostCatMoney = sundry.Get(FirstCall)?.parameter[0] ?? 0;
    }

    public override void Dispose() => _playerDic.Clear();
}
