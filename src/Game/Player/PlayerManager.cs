using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Who plays. All code reaches the player's state through <see cref="SelfPlayer"/>.</summary>
public sealed class PlayerManager : Singleton<PlayerManager>
{
    playerModel? self;

    public PlayerNetLogic playerNet { get; } = new();

    public playerModel SelfPlayer
    {
        get
        {
            if (self != null) return self;
            // Kept first: what it begins with may ask for the player.
            self = new playerModel();
            self.OnInit();
            return self;
        }
    }

    /// <summary>Another account has signed in: what belongs to the one before must go.</summary>
    public event Action? PlayerChanged;

    /// <summary>Once, before any sign-in.</summary>
    public void OnInit()
    {
        EventManager.AddListener(EventName.AddCatMoneny, amount => SelfPlayer.UpdateCatMoney((int)amount!));
        playerNet.AddEvent();
    }

    /// <summary>Starts an empty model when the role that signed in isn't the one of before.</summary>
    public void OnSignedIn(long roleId)
    {
        var before = SelfPlayer;
        if (before.playerInfo.role_id == 0 || before.playerInfo.role_id == roleId) return;
        self = new playerModel { account = before.account };
        PlayerPrefNet.ForgetCaches();
        GameGlobalVar.instance.ForgetPlayer();
        RedDotManager.instance.Clear();
        PlayerChanged?.Invoke();
    }

    public void OnReset()
    {
        SelfPlayer.levelInfo.SetInLevelCatMoney(0);
        SelfPlayer.levelInfo.callCostCatMoney = sundry.Get(101)?.parameter[0] ?? 0;
    }

    public override void Dispose() => self = null;
}
