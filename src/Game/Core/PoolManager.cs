using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// Keeps scene objects for reuse, by type name (their template's path or name). An object is in use, or free and hidden under
/// the recycle container, or not ours. Crowded free lists are thinned out now and then.
/// </summary>
public sealed class PoolManager : MonoSingleton<PoolManager>
{
    /// <summary>What callers want an object for; all kinds are kept alike.</summary>
    public enum PoolResType { Model, Effect, Other, None }

    const int saveMaxCount = 20;
    const float CheckInterval = 120;
    const int MaxTime = 80;

    /// <summary>An object of the pool, and how it was when new.</summary>
    sealed class PoolItem
    {
        public required string TypeName;
        public required SceneObject Go;
        public double CreateTime;
        public Vector3? DefaultScale;
    }

    readonly Dictionary<string, List<PoolItem>> GoFree = [];
    readonly Dictionary<int, PoolItem> GoPool = [];
    readonly HashSet<int> freeGoIds = [];
    SceneObject? RecycleRoot, EffectRoot, LevelObjectRoot, SkillNode;
    int _checkTimer = -1;

    protected override void Init()
    {
        GameTimerManager.instance.Remove(_checkTimer);
        _checkTimer = GameTimerManager.instance.DoTimer(CheckInterval, OnCheckTimeOut, 0);
    }

    /// <summary>A free object of a type, or a new copy of its template; nothing without a template.</summary>
    public SceneObject? CreateGo(PoolResType kind, string typeName, SceneObject? template, SceneObject? parent = null)
    {
        if (!template.Alive()) return null;
        var item = TakeFree(typeName, parent) ?? Make(typeName, template.Copy(parent), template.LocalScale);
        return Lend(item);
    }

    /// <summary>A bare object from the pool.</summary>
    public SceneObject CreateEmptyGo() => Lend(TakeFree("empty", null) ?? Make("empty", new SceneObject("empty"), null));

    /// <summary>Takes an object back. One that the pool never gave out is destroyed; one already returned is left alone.</summary>
    public bool ReleaseGo(SceneObject? node)
    {
        if (node == null) return false;
        if (!GoPool.Remove(node.Id, out var item))
        {
            if (node.Alive() && !freeGoIds.Contains(node.Id)) node.Destroy();
            return false;
        }
        if (!node.Alive()) return true;
        freeGoIds.Add(node.Id);
        node.SetParent(GetRecycleRoot());
        node.LocalPosition = Vector3.Zero;
        node.Active = false;
        if (item.DefaultScale is { } scale) node.LocalScale = scale;
        if (!GoFree.TryGetValue(item.TypeName, out var free)) GoFree[item.TypeName] = free = [];
        free.Add(item);
        return true;
    }

    /// <summary>Whether an object is free or not ours.</summary>
    public bool isReleaseGo(SceneObject? node) => node != null && !GoPool.ContainsKey(node.Id);

    public SceneObject GetRecycleRoot()
    {
        if (RecycleRoot.Alive()) return RecycleRoot;
        RecycleRoot = Object.Stage.Find("RecycleRoot") ?? new SceneObject("RecycleRoot") { Layer = ObjectLayers.SceneUnit, Active = false };
        return RecycleRoot;
    }

    public SceneObject GetEffectRoot() =>
        EffectRoot.Alive() ? EffectRoot : EffectRoot = Object.Stage.Find("EffectRoot") ?? new SceneObject("EffectRoot");

    public SceneObject GetLevelRoot() =>
        LevelObjectRoot.Alive() ? LevelObjectRoot : LevelObjectRoot = new SceneObject("LevelObjectRoot") { Layer = ObjectLayers.SceneUnit };

    public SceneObject GetSkillNode()
    {
        if (SkillNode.Alive()) return SkillNode;
        SkillNode = CreateEmptyGo();
        SkillNode.Name = "SkillNode";
        return SkillNode;
    }

    PoolItem Make(string typeName, SceneObject node, Vector3? scale)
    {
        node.Active = true;
        return new PoolItem { TypeName = typeName, Go = node, CreateTime = Object.Stage.Clock.Time, DefaultScale = scale };
    }

    SceneObject Lend(PoolItem item)
    {
        GoPool[item.Go.Id] = item;
        freeGoIds.Remove(item.Go.Id);
        return item.Go;
    }

    PoolItem? TakeFree(string typeName, SceneObject? parent)
    {
        if (!GoFree.TryGetValue(typeName, out var free)) return null;
        while (free.Count > 0)
        {
            var item = free[0];
            free.RemoveAt(0);
            // A free object may have been destroyed together with its parent.
            if (!item.Go.Alive()) continue;
            item.Go.SetParent(parent);
            item.Go.LocalPosition = Vector3.Zero;
            item.Go.LocalEuler = Vector3.Zero;
            item.Go.Active = true;
            return item;
        }
        return null;
    }

    /// <summary>Destroys old free objects of crowded types, a limited number at a time. Age counts from creation.</summary>
    void OnCheckTimeOut(float _)
    {
        double now = Object.Stage.Clock.Time;
        foreach (var free in GoFree.Values)
        {
            if (free.Count <= saveMaxCount) continue;
            var old = free.Where(item => now - item.CreateTime > MaxTime).Take(saveMaxCount).ToHashSet();
            foreach (var item in old)
            {
                freeGoIds.Remove(item.Go.Id);
                item.Go.Destroy();
            }
            free.RemoveAll(old.Contains);
        }
    }

    protected override void OnDestroyed()
    {
        foreach (var item in GoPool.Values) item.Go.Destroy();
        GoPool.Clear();
        GoFree.Clear();
        freeGoIds.Clear();
        base.OnDestroyed();
    }
}
