using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The player's settings, kept on the server, and what privilege cards add.</summary>
public sealed partial class SetUpManger : Singleton<SetUpManger>
{
    public const int MaxEnergy = 101, Music = 201, Sound = 202, AutoAddCat = 301, LessEffects = 302, Damage = 303, AskAtTheDoor = 304;
    const int HoldTheArrow = 1562;

    /// <summary>A setting's value for a new account, what it changes here, and whether it is on.</summary>
    sealed record Setting(int Default, Action<SetUpManger, int> Apply, Func<SetUpManger, bool>? IsOn = null);

    static readonly Dictionary<int, Setting> Settings = new()
    {
        [MaxEnergy] = new(1, (to, value) => to.isShowMaxEnerg = value == 1, from => from.isShowMaxEnerg),
        [Music] = new(450, (to, value) => SetVolume(ref to.BgMusicValue, ref to.BgMusicLastValue, value)),
        [Sound] = new(1000, (to, value) => SetVolume(ref to.soundValue, ref to.soundLastValue, value)),
        [AutoAddCat] = new(1, (to, value) => to.isAutoAddCat = value == 1, from => from.isAutoAddCat),
        [LessEffects] = new(0, (to, value) => to.isLessEffect = value == 1, from => from.isLessEffect),
        [Damage] = new(1, (to, value) => to.isShowDamage = value == 1, from => from.isShowDamage),
        [AskAtTheDoor] = new(1, (to, value) => to.isOpendeleteCat = value == 1, from => from.isOpendeleteCat),
    };

    /// <summary>Volumes from 0 to 1.</summary>
    public float BgMusicValue = 0.45f, soundValue = 1;

    /// <summary>Volumes before muting; 0 while they are heard.</summary>
    public float BgMusicLastValue, soundLastValue;
    public bool isShowMaxEnerg = true, isAutoAddCat = true, isShowDamage = true;

    /// <summary>Sets a volume; while muted, the one to return to.</summary>
    static void SetVolume(ref float volume, ref float beforeMuting, int value) =>
        (beforeMuting > 0 ? ref beforeMuting : ref volume) = value / 1000f;

    /// <summary>Whether to show fewer effects, for players who want calm.</summary>
    public bool isLessEffect;

    // Privilege cards
    public bool isOPenMainCityCard => Has(PrivilegeCards.Town);
    public bool isOPenMonthCard => Has(PrivilegeCards.Month);
    public bool isFreeAd => Has(PrivilegeCards.NoAdverts);

    static bool Has(int card) => Town.Card(card) != null;

    /// <summary>
    /// Whether two quick taps on an arrow of the home screen still bring a hint. They do so once after each return home, unless
    /// a long press came first.
    /// </summary>
    public bool iSFirstChangeMainLevelTimer = true;
    int ChangeMainLevelTimer = -1;

    /// <summary>Applies the settings kept on the server; a new account gets the defaults.</summary>
    public void Oninit()
    {
        var kept = Player.settingGetInfo;
        foreach (var entry in kept.OrderBy(entry => entry.key)) Settings.GetValueOrDefault(entry.key)?.Apply(this, entry.value);
        if (kept.Count == 0)
            foreach (var row in setting.All)
                if (Settings.TryGetValue(row.id, out var known)) Change(row.id, known.Default);
        SoundManager.Instance.SetMusicVolume(BgMusicValue);
        SoundManager.Instance.SetSoundVolume(soundValue);
    }

    /// <summary>Changes a setting, here and on the server. A setting without a row in the table stays on this device.</summary>
    public void Change(int key, int value)
    {
        Settings[key].Apply(this, value);
        if (setting.Get(key) != null) Net.SendSettingSetInfo(key, value);
    }

    public bool IsOn(int key) => Settings.GetValueOrDefault(key)?.IsOn?.Invoke(this) == true;

    /// <summary>Called on each step to another level. Two within a second bring a hint about the long press.</summary>
    public void StartClickTimer()
    {
        if (iSFirstChangeMainLevelTimer && GameTimerManager.instance.IsExists(ChangeMainLevelTimer))
        {
            iSFirstChangeMainLevelTimer = false;
            GameHelp.ShowTip(HoldTheArrow);
        }
        ChangeMainLevelTimer = GameTimerManager.instance.DoTimer(1, ClickTime);
    }

    static void ClickTime(float _) { }

    /// <summary>What the monthly card adds; 0 without it.</summary>
    public float AddPrivilegeValue(int id) => isOPenMonthCard ? Effect(id) : 0;

    /// <summary>What the town's card adds; 0 without it.</summary>
    public float AddMainCityValue(int id) => isOPenMainCityCard ? Effect(id) : 0;

    static float Effect(int id) => privilege_card_effect.Get(id) is { } row ? PrivilegeCards.Value(row) : 0;

    public override void Dispose() { }
}
