using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A science of the town's institute. NeedTime is how many seconds of research were left when the server last reported.</summary>
public sealed class TechData
{
    public int ID, Level;
    public float NeedTime;
}

/// <summary>The sum of what all sciences with the same effect add: a flat number, or a fraction.</summary>
public sealed class TechAttributes
{
    public float Value;
    public int Id, TechEffectType;
    public int[] EffectParameter = [];
    public int VariableFormat;

    public AttributeValue Added => AttributeValue.Of(Value, VariableFormat);
}

/// <summary>The town's research.</summary>
public sealed partial class playerModel
{
    public readonly Dictionary<int, TechData> mainCityTechData = [];
    public readonly Dictionary<int, TechAttributes> mainCityTechAttributes = [];

    /// <summary>The science being researched, 0 for none, and when the server last told how long it takes.</summary>
    public int techInProgressId;
    public long techResearchTime;

    public void GetTownInstituteInfo(NetRepeatTownInstituteInfo info)
    {
        mainCityTechData.Clear();
        mainCityTechAttributes.Clear();
        foreach (var row in town_institute_science.All)
        {
            int level = info.science_obj_list.Find(science => science.id == row.id)?.lv ?? 0;
            SetMainCityTechData(row.id, level, 0);
            AddTechAttributes(row.effect_type, EffectOf(row, level));
        }
        foreach (var running in info.upgrade_science_list) SetMainCityTechTIme(running.key, running.value);
        techInProgressId = info.upgrade_science_list.FirstOrDefault()?.key ?? 0;
        techResearchTime = GameHelp.GetCurrentTimeStamp();
    }

    static float EffectOf(town_institute_science row, int levels) => Sciences.Value(row, effect_type.Get(row.effect_type), levels);

    public int TechLevel(int techId) => mainCityTechData.GetValueOrDefault(techId)?.Level ?? 0;

    /// <summary>The seconds that a science's research still takes.</summary>
    public int GetTechTimeLeft(int techId) => mainCityTechData.GetValueOrDefault(techId) is not { NeedTime: > 0 } tech ? 0
        : Math.Max(0, (int)MathF.Ceiling(tech.NeedTime - (GameHelp.GetCurrentTimeStamp() - techResearchTime)));

    /// <summary>Whether a science can rise, or is at its highest level.</summary>
    public bool IsTechOpen(town_institute_science row)
    {
        int level = TechLevel(row.id);
        return level >= row.level_max || Sciences.IsOpen(row, level, TechLevel, Town.LevelOf);
    }

    /// <summary>Adds the effect of a level just researched.</summary>
    public void OnResearched(int techId)
    {
        if (town_institute_science.Get(techId) is { } row) AddTechAttributes(row.effect_type, EffectOf(row, 1));
    }

    public void UpdateTownInstituteScienceUpgrade(NetRepeatTownInstituteScienceUpgradeInfo info)
    {
        SetMainCityTechTIme(info.science_id, info.left_time);
        techResearchTime = GameHelp.GetCurrentTimeStamp();
        if (info.left_time <= 0) EventName.TechResearchComplete.Raise();
    }

    public void UpdateTownInstituteScienceObj(NetRepeatTownInstituteScienceObjInfo info) =>
        SetMainCityTechData(info.science_obj.id, info.science_obj.lv);

    public void AddTechAttributes(int effectId, float value)
    {
        if (mainCityTechAttributes.TryGetValue(effectId, out var known)) known.Value += value;
        else SetTechAttributes(effectId, value);
    }

    public void SetTechAttributes(int effectId, float value)
    {
        if (mainCityTechAttributes.TryGetValue(effectId, out var known)) known.Value = value;
        else if (effect_type.Get(effectId) is { } row)
            mainCityTechAttributes[effectId] = new TechAttributes
            {
                Value = value, Id = effectId, TechEffectType = row.type_effect, EffectParameter = row.effect_parameter,
                VariableFormat = row.variable_format,
            };
    }

    public void SetMainCityTechData(int techId, int level, float time)
    {
        if (!mainCityTechData.TryGetValue(techId, out var tech)) mainCityTechData[techId] = tech = new TechData { ID = techId };
        (tech.Level, tech.NeedTime) = (level, time);
    }

    public void SetMainCityTechData(int techId, int level)
    {
        if (mainCityTechData.TryGetValue(techId, out var tech)) tech.Level = level;
    }

    public void SetMainCityTechTIme(int techId, float time)
    {
        if (mainCityTechData.TryGetValue(techId, out var tech)) tech.NeedTime = time;
    }
}
