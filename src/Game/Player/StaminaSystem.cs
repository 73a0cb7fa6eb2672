using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Counts down to the next point of stamina. The server gives it; when a period has run out, this asks for it.
/// </summary>
public sealed class StaminaSystem : MonoSingleton<StaminaSystem>
{
    const int ToppedUp = 4021, Full = 4202;

    /// <summary>Stamina restores by itself up to this much.</summary>
    public int maxEnerg { get; private set; }

    /// <summary>Purchases left today.</summary>
    public int adEnergLimitCount, diamondEnergLimitCount;

    /// <summary>Seconds until the next point.</summary>
    public int waitTime { get; private set; }

    /// <summary>Stamina free to spend, less what the server has yet to deduct for victories and quick passes.</summary>
    public static int Free => Player.roleInfo.stamina - GameNetWork.instance.Notes.Pending<object>().Sum(Price);

    int EnergHand = -1;

    /// <summary>Whether the countdown that follows a sign-in has ended, or wasn't needed.</summary>
    bool finshFirstTime;

    static int Period => sundry.Number(SundryRows.StaminaPeriod);

    public void OnInit()
    {
        maxEnerg = team_lvup.Get(Player.roleInfo.lv)?.stamina_toplimit ?? 0;
        var bought = Player.roleInfo.stamina_buy_times_map;
        // The server sends purchases as numbers below 0.
        int Left(int kind) => (stamina.Get(kind)?.daily_times ?? 0) + (bought.Find(entry => entry.key == kind)?.value ?? 0);
        (adEnergLimitCount, diamondEnergLimitCount) = (Left(MoreFor.Advert), Left(MoreFor.Diamonds));
        EventName.MainEnergUpdateUI.Raise();
        Check();
    }

    /// <summary>What a request costs. Lost levels are free.</summary>
    static int Price(object request) => request switch
    {
        passLevel fought when fought.round >= level.Get(fought.level_id)?.round_number => PriceOf(fought.level_id),
        levelQuickPassLevel quick => PriceOf(quick.level_id),
        _ => 0,
    };

    public static int PriceOf(int levelId) => level.Get(levelId)?.stamina_cost.At(1) ?? 0;

    /// <summary>Records a purchase: one fewer is left today.</summary>
    public void OnBought(int offer)
    {
        if (offer == MoreFor.Advert) Take(ref adEnergLimitCount);
        else Take(ref diamondEnergLimitCount);
        GameHelp.ShowTip(ToppedUp);
        EventName.MainEnergUpdateUI.Raise();
    }

    /// <summary>Takes one of the day's purchases; true if none was left.</summary>
    public bool IslimitAdCount() => !Take(ref adEnergLimitCount);

    /// <inheritdoc cref="IslimitAdCount"/>
    public bool IslimitDiamondEnergCount() => !Take(ref diamondEnergLimitCount);

    static bool Take(ref int left)
    {
        if (left < 1) return false;
        left--;
        return true;
    }

    void Check()
    {
        long left = Player.roleInfo.start_restore_stamina_timestamp + Period - GameHelp.GetCurrentTimeStamp();
        // When full, the next period begins once some is spent.
        if (left > 0 && Player.roleInfo.stamina < maxEnerg) Count((int)left + 1);
        else Stop();
    }

    void Stop()
    {
        finshFirstTime = true;
        GameTimerManager.instance.Remove(EnergHand);
        SetCountdown(0);
    }

    public void SetStaminaMax(int level)
    {
        maxEnerg = team_lvup.Get(level)?.stamina_toplimit ?? 0;
        EventName.MainEnergUpdateUI.Raise();
    }

    /// <summary>Starts or ends the countdown as needed.</summary>
    public void IsOpenStamin()
    {
        int most = team_lvup.Get(Player.playerExp.Lv)?.stamina_toplimit ?? 0;
        if (Player.roleInfo.stamina >= most) Stop();
        else if (finshFirstTime) StartStaminaCoroutine();
    }

    public void StartStaminaCoroutine()
    {
        if (!GameTimerManager.instance.IsExists(EnergHand)) Count(Period);
    }

    void Count(int seconds)
    {
        GameTimerManager.instance.Remove(EnergHand);
        SetCountdown(seconds);
        EnergHand = GameTimerManager.instance.DoTimer(1, UpdateCountdown, seconds, finshTIme);
    }

    void UpdateCountdown(float _) => SetCountdown(waitTime - 1);

    void SetCountdown(int seconds)
    {
        waitTime = seconds;
        EventName.ReshEnergText.Raise(waitTime);
    }

    void finshTIme()
    {
        Net.SendRoleReshStamina();
        finshFirstTime = true;
        IsOpenStamin();
    }

    /// <summary>Called when the server has restored stamina. Tells players that it is full, if their settings ask for that.</summary>
    public void OnRestored()
    {
        if (Player.roleInfo.stamina >= maxEnerg && SetUpManger.instance.isShowMaxEnerg) GameHelp.ShowTip(Full);
    }
}
