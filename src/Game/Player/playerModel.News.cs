using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Heroes and portraits that the player hasn't looked at yet. The server keeps them as texts.</summary>
public sealed partial class playerModel
{
    /// <summary>Heroes: 1 while new, 0 once looked at.</summary>
    public readonly Dictionary<int, int> isClickBool = [];

    /// <summary>The player's heroes, without the other shapes that some of them take.</summary>
    public IEnumerable<int> isHaveRedNewCatData => heroDatas.Keys.Where(id => cat.Get(id) is { IsOwnable: true });

    /// <summary>Portraits not looked at.</summary>
    public readonly List<int> isNewChangeIconData = [];

    sealed class CatIsClickData
    {
        public List<iikv> heroClickList = [];
    }

    sealed class HeroIconListData
    {
        public List<int> heroIconListData = [];
    }

    /// <summary>Reads the server's text about looked-at heroes. Those it doesn't list are new.</summary>
    public void HeroClick(string json)
    {
        isClickBool.Clear();
        if (json is "" or "null") return;
        foreach (var entry in Json.Read<CatIsClickData>(json).heroClickList) isClickBool[entry.key] = entry.value;
        AddNewHeroes();
    }

    /// <summary>Marks all heroes as new. Called when the server has no text about them.</summary>
    public void NonDataHeroClick()
    {
        isClickBool.Clear();
        AddNewHeroes();
    }

    void AddNewHeroes()
    {
        int known = isClickBool.Count;
        foreach (var hero in TowerData.Instance.catTableList) isClickBool.TryAdd(hero.id, 1);
        if (isClickBool.Count > known) SaveHeroClick();
        if (GameHelp.isNewCatClick()) RedDotManager.instance.Set(RedConfig.MainCatRedPath, 1);
    }

    /// <summary>Whether a hero hasn't been looked at yet.</summary>
    public bool IsNewHero(int id) => isClickBool.GetValueOrDefault(id) == 1;

    /// <summary>Marks a hero as looked at.</summary>
    public void DownHero(int id)
    {
        isClickBool[id] = 0;
        SaveHeroClick();
    }

    void SaveHeroClick() => PlayerPrefsUtils.SetStringPlayerPrefs(PlayerPrefNet.HeroisClick,
        Json.Write(new CatIsClickData { heroClickList = [.. isClickBool.Select(entry => new iikv(entry.Value, entry.Key))] }), true);

    /// <summary>Unlocks a portrait.</summary>
    public void ToRoleNewHeadId(int headId)
    {
        if (roleInfo.head_id_list.Contains(headId)) return;
        roleInfo.head_id_list.Add(headId);
        isNewChangeIconData.Add(headId);
        SaveHeroIconNewIconData();
    }

    /// <summary>Reads the server's text about new portraits.</summary>
    public void ChangeHeroIcon(string json)
    {
        isNewChangeIconData.Clear();
        if (json is not ("" or "null")) isNewChangeIconData.AddRange(Json.Read<HeroIconListData>(json).heroIconListData);
        ShowNewPortraits();
    }

    public void SaveHeroIconNewIconData()
    {
        PlayerPrefsUtils.SetStringPlayerPrefs(PlayerPrefNet.HeroIconNewData,
            Json.Write(new HeroIconListData { heroIconListData = isNewChangeIconData }), true);
        ShowNewPortraits();
    }

    public void ShowNewPortraits() => RedDotManager.instance.Set(RedConfig.ChangeHeroIConPath, isNewChangeIconData.Count);
}
