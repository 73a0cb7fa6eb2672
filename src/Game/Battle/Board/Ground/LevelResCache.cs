using System.Text;
using System.Text.Json;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Templates that fights copy again and again, by name: the board's nodes and the cast's art. Each is read on first use,
/// or before the level begins, and kept for the run.
/// </summary>
public sealed class LevelResCache : Singleton<LevelResCache>
{
    readonly Dictionary<string, SceneObject?> templates = [];
    readonly Dictionary<(int Model, bool IsHero), FightTemplate[]> attacks = [];

    static Resources Resources => Stage.Current.Resources;

    /// <summary>A template by its name; null if there is none.</summary>
    public SceneObject? GetResGo(string name)
    {
        if (!templates.TryGetValue(name, out var template)) templates[name] = template = Find(name);
        return template;
    }

    /// <summary>A copy from the object pool, shown at the top of the tree. Callers give it back to the pool.</summary>
    public SceneObject? CopyResGo(string name) => PoolManager.Instance.CreateGo(PoolManager.PoolResType.Effect, name, GetResGo(name));

    static SceneObject? Find(string name)
    {
        if (name.Length == 0) return null;
        var path = ConstConfig.WarResRoot + name;
        if (Stage.Current.Templates.All.Contains(path, StringComparer.OrdinalIgnoreCase)) return Resources.Template(path);
        if (Resources.Skeleton(name) is not { } art) return null;
        var node = new SceneObject(name, PoolManager.Instance.GetLevelRoot()) { Active = false };
        node.Add<WorldSkeleton>().Data = art;
        return node;
    }

    /// <summary>How a model's attacks look at each star step. Steps without a file use the first; empty if there is none.</summary>
    public FightTemplate[] GetFightConfigs(int model, bool isHero)
    {
        if (attacks.TryGetValue((model, isHero), out var known)) return known;
        var name = FightTemplate.FileOf(model, isHero || cat.Get(model) != null);
        List<FightTemplate> steps = [];
        for (int step = 1; step <= SkillAmount.Steps; step++)
            if (ReadAttacks($"config/atkData/{name}" + (step > 1 ? $"_{step}" : "")) is { } look) steps.Add(look);
            else if (steps.Count > 0) steps.Add(steps[0]);
        return attacks[(model, isHero)] = [.. steps];
    }

    /// <summary>Reads how attacks look. A file that can't be read is logged and treated as missing.</summary>
    static FightTemplate? ReadAttacks(string path)
    {
        if (Resources.Bytes(path) is not { } file) return null;
        try
        {
            return Json.Read<FightTemplate>(Encoding.UTF8.GetString(file));
        }
        catch (JsonException slip)
        {
            Stage.Current.Log.Write($"{path}.json: {slip.Message}", LogLevel.Error, path);
            return null;
        }
    }

    /// <summary>Reads what the first round of a level needs, before it begins.</summary>
    public void InitLevelRes(LevelPlan level, IEnumerable<int> cats)
    {
        foreach (int id in cats)
            if (cat.Get(id) is { } row)
            {
                LoadFigure(row.model, isHero: true);
                if (cat.Get(row.associated) is { } other) LoadFigure(other.model, isHero: true);
            }
        if (level.Rounds is [var first, ..]) LoadLevelMonstersRes(first);
        foreach (var name in (string[])[ConstConfig.anime_call, ConstConfig.heroModelName, ConstConfig.enemyNodeName,
            ConstConfig.obstacleNode]) GetResGo(name);
    }

    /// <summary>Reads what a round's monsters need.</summary>
    public void LoadLevelMonstersRes(int layoutId)
    {
        foreach (var entry in LevelInfo.Get(layoutId)?.levelGridList ?? [])
            if (entry.type == (int)LevelObjectType.Enemy && monster.Get(entry.id) is { } row) LoadFigure(row.model, isHero: false);
    }

    /// <summary>Reads a figure and the art of its attacks. Pictures load with the figure that shows them.</summary>
    void LoadFigure(int model, bool isHero)
    {
        if (character_resoure.Get(model) is { } row) Resources.Skeleton(row.model_res);
        foreach (var look in GetFightConfigs(model, isHero))
            foreach (var art in look.Art) GetResGo(art);
    }

    public override void Dispose() { }
}
