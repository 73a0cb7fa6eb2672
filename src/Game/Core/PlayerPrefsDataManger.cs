using Starstack.Tables;

namespace Starstack.Game;

public sealed class LevelPlayerPrefsData
{
    /// <summary>The difficulty last chosen on the home screen: 1 normal, 2 elite, 0 none.</summary>
    public int LevelDifficultyData;
}

public sealed class UserPlayerPrefsData
{
    /// <summary>Whether the starter pack was offered today, and whether it ever was.</summary>
    public int StarterPackOpenState, FunctionOpenStarterPack;
    public string? LastLoginDate;
    public bool IsSkipHeroRecruitmentAnimation, IsPvpAutoBattle;

    /// <summary>The line-up in use, from 0, and those that were chosen for side modes.</summary>
    public int LineUp;
    public Dictionary<int, int> ModeLineUps = [];
}

/// <summary>Keeps the player's small choices, and saves what has changed at most once a second, here and on the server.</summary>
public sealed class PlayerPrefsDataManger : MonoSingleton<PlayerPrefsDataManger>
{
    public LevelPlayerPrefsData LevelData { get; private set; } = new();
    public UserPlayerPrefsData UserPlayerPrefsData { get; private set; } = new();
    bool _isDirty, _isUserDirty;
    double _time;

    /// <summary>Whether the server's copies have arrived. Saving earlier would overwrite them with our empty records.</summary>
    bool restored;

    protected override void Init() => Object.Stage.Quitting += AutoSaveData;

    public void OnInit() { }

    public UserPlayerPrefsData GetUserData() => UserPlayerPrefsData;

    public void SetLevelPlayerPrefsData(string json)
    {
        if (json is "" or "null") return;
        LevelData = Json.Read<LevelPlayerPrefsData>(json);
        if (LevelData.LevelDifficultyData != 0) Levels.SetLevelDifficulty(LevelData.LevelDifficultyData);
    }

    public void SetUserPlayerPrefsData(string json)
    {
        if (json is not ("" or "null")) UserPlayerPrefsData = Json.Read<UserPlayerPrefsData>(json);
    }

    public void SetLevelDataDifficulty(int difficulty)
    {
        if (difficulty == LevelData.LevelDifficultyData) return;
        LevelData.LevelDifficultyData = difficulty;
        _isDirty = true;
    }

    public void SetUserStarterPackOpenState(int state) => ChangeUser(data => data.StarterPackOpenState = state);
    public void SetUserStarterPackFunctionOpenState(int state) => ChangeUser(data => data.FunctionOpenStarterPack = state);
    public void SetUserLastLoginDate(string date) => ChangeUser(data => data.LastLoginDate = date);
    public void SetHeroRecruitmentAnimationState(bool skip) => ChangeUser(data => data.IsSkipHeroRecruitmentAnimation = skip);
    public void SetPvpAutoBattleState(bool auto) => ChangeUser(data => data.IsPvpAutoBattle = auto);
    public void SetModeLineUp(int mode, int queue) => ChangeUser(data => data.ModeLineUps[mode] = queue);

    public void SetLineUp(int queue)
    {
        if (queue != UserPlayerPrefsData.LineUp) ChangeUser(data => data.LineUp = queue);
    }

    /// <summary>Lets changes be saved from now on: the server's copies have arrived, or there are none.</summary>
    public void OnRestored() => restored = true;

    /// <summary>Forgets all choices when another player signs in.</summary>
    public void Forget()
    {
        (LevelData, UserPlayerPrefsData) = (new(), new());
        _isDirty = _isUserDirty = restored = false;
    }

    void ChangeUser(Action<UserPlayerPrefsData> change)
    {
        change(UserPlayerPrefsData);
        _isUserDirty = true;
    }

    protected override void OnFrame()
    {
        _time += Object.Stage.Clock.Delta;
        if (_time <= 1) return;
        _time--;
        AutoSaveData();
    }

    /// <summary>Saves what has changed. Call it before a player leaves.</summary>
    public void AutoSaveData()
    {
        if (!restored) return;
        if (_isDirty) PlayerPrefsUtils.SetStringPlayerPrefs(PlayerPrefNet.LevelData, Json.Write(LevelData), true);
        if (_isUserDirty) PlayerPrefsUtils.SetStringPlayerPrefs(PlayerPrefNet.UserData, Json.Write(UserPlayerPrefsData), true);
        _isDirty = _isUserDirty = false;
    }
}
