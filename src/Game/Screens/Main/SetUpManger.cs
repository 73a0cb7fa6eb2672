using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The player's settings, kept on the server, and a few small memories that several screens share.</summary>
public sealed partial class SetUpManger : Singleton<SetUpManger>
{
    public const int MaxEnergy = 101, Music = 201, Sound = 202, AutoAddCat = 301, LessEffects = 302, Damage = 303, AskAtTheDoor = 304;

    /// <summary>A setting's number on the server, its value for a new account, what it does here, and whether it is on.</summary>
    sealed record Setting(int Default, Action<SetUpManger, int> Apply, Func<SetUpManger, bool>? IsOn = null);

    static readonly Dictionary<int, Setting> Settings = new()
    {
        [MaxEnergy] = new(1, (to, value) => to.isShowMaxEnerg = value == 1, from => from.isShowMaxEnerg),
        [Music] = new(450, (to, value) => to.BgMusicValue = value / 1000f),
        [Sound] = new(1000, (to, value) => to.soundValue = value / 1000f),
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

    /// <summary>Fewer effects, for those who want calm.</summary>
    public bool isLessEffect;

    // Privilege cards
    public bool isOPenMainCityCard, isOPenMonthCard, isFreeAd;

    /// <summary>The daily sign-in as the server told it last.</summary>
    public DailySigninGetInfo dailySigninGetInfo = new();

    /// <summary>Heroes: 1 while new, 0 once looked at.</summary>
    public readonly Dictionary<int, int> isClickBool = [];

    /// <summary>Portraits not looked at.</summary>
    public readonly List<int> isNewChangeIconData = [];

    /// <summary>Two quick taps on an arrow of the home screen bring a hint, once.</summary>
    public bool iSFirstChangeMainLevelTimer = true;
    int ChangeMainLevelTimer = -1;

    sealed class CatIsClickData
    {
        public List<iikv> heroClickList = [];
    }

    sealed class HeroIconListData
    {
        public List<int> heroIconListData = [];
    }

    /// <summary>Takes the settings that the server keeps; a new account gets the first ones.</summary>
    public void Oninit()
    {
        var kept = PlayerManager.instance.SelfPlayer.settingGetInfo;
        foreach (var entry in kept.OrderBy(entry => entry.key)) Settings.GetValueOrDefault(entry.key)?.Apply(this, entry.value);
        if (kept.Count == 0)
            foreach (var row in setting.All)
                if (Settings.TryGetValue(row.id, out var known)) Change(row.id, known.Default);
        SoundManager.Instance.SetMusicVolume(BgMusicValue);
        SoundManager.Instance.SetSoundVolume(soundValue);
    }

    /// <summary>Changes a setting, here and on the server. One without a row is of this device alone.</summary>
    public void Change(int key, int value)
    {
        Settings[key].Apply(this, value);
        if (setting.Get(key) != null) GameNetWork.instance.netLogic.SendSettingSetInfo(key, value);
    }

    public bool IsOn(int key) => Settings.GetValueOrDefault(key)?.IsOn?.Invoke(this) == true;

    // Heroes looked at
    static IEnumerable<cat> Heroes => cat.All.Where(row => row.no_ontology != 1);

    public void HeroClick(string json)
    {
        isClickBool.Clear();
        if (json is "" or "null") return;
        foreach (var entry in Json.Read<CatIsClickData>(json).heroClickList) isClickBool[entry.key] = entry.value;
        int known = isClickBool.Count;
        foreach (var hero in Heroes) isClickBool.TryAdd(hero.id, 1);
        if (isClickBool.Count > known) SaveHeroClick();
        ShowNewHero();
    }

    public void NonDataHeroClick()
    {
        isClickBool.Clear();
        foreach (var hero in Heroes) isClickBool[hero.id] = 1;
        SaveHeroClick();
        ShowNewHero();
    }

    /// <summary>A hero has been looked at.</summary>
    public void DownHero(int id)
    {
        isClickBool[id] = 0;
        SaveHeroClick();
    }

    void SaveHeroClick() => PlayerPrefsUtils.SetStringPlayerPrefs(PlayerPrefNet.HeroisClick,
        Json.Write(new CatIsClickData { heroClickList = [.. isClickBool.Select(entry => new iikv(entry.Value, entry.Key))] }), true);

    static void ShowNewHero()
    {
        if (GameHelp.isNewCatClick()) RedDotManager.instance.Set(RedConfig.MainCatRedPath, 1);
    }

    // New portraits
    public void ChangeHeroIcon(string json)
    {
        isNewChangeIconData.Clear();
        if (json is not ("" or "null")) isNewChangeIconData.AddRange(Json.Read<HeroIconListData>(json).heroIconListData);
        RedDotManager.instance.Set(RedConfig.ChangeHeroIConPath, isNewChangeIconData.Count);
    }

    public void SaveHeroIconNewIconData()
    {
        PlayerPrefsUtils.SetStringPlayerPrefs(PlayerPrefNet.HeroIconNewData, Json.Write(new HeroIconListData { heroIconListData = isNewChangeIconData }), true);
        RedDotManager.instance.Set(RedConfig.ChangeHeroIConPath, isNewChangeIconData.Count);
    }

    /// <summary>Called on each step to another level: tells of the long press when two come within a second.</summary>
    public void StartClickTimer()
    {
        if (iSFirstChangeMainLevelTimer && GameTimerManager.instance.IsExists(ChangeMainLevelTimer))
        {
            iSFirstChangeMainLevelTimer = false;
            GameHelp.ShowTip(1562);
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
