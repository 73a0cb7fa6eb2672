using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Named pools of item ids, each drawn by weight.</summary>
public sealed class Inventory
{
    readonly Dictionary<string, WeightPool> weightPools = [];

    public void AddWeightPool(string name) => Pool(name);

    public WeightPool? GetWeightPool(string name) => weightPools.GetValueOrDefault(name);

    public void AddItemToPool(string name, int item, int weight) => Pool(name).SetItemWeight(item, weight);

    /// <summary>Changes the weight of an item that is in the pool already.</summary>
    public void UpdateWeightInPool(string name, int item, int weight) => Pool(name).UpdateItemWeight(item, weight);

    public void UpdateWeightsInPool(string name, Func<int, int> weight)
    {
        if (GetWeightPool(name) is not { } pool) return;
        foreach (int item in pool.GetItems()) pool.SetItemWeight(item, weight(item));
    }

    /// <summary>An item drawn by weight; -1 when there is none to draw.</summary>
    public int GetRandomItemFromPool(string name)
    {
        if (GetWeightPool(name) is not { } pool) return -1;
        int total = pool.GetTotalWeight();
        if (total == 0)
        {
            Stage.Current.Log.Warn($"没有池子{name}!");
            return -1;
        }
        int drawn = Stage.Current.RulesRandom.Range(0, total), sum = 0;
        foreach (int item in pool.GetItems())
        {
            sum += pool.GetItemWeight(item);
            if (sum > drawn) return item;
        }
        return -1;
    }

    /// <summary>Writes all pools to the log.</summary>
    public void DebugAllPools()
    {
        foreach (var pool in weightPools.Values)
            foreach (int item in pool.GetItems()) Stage.Current.Log.Info($"  Item: {item}, Weight: {pool.GetItemWeight(item)}");
    }

    WeightPool Pool(string name) =>
        weightPools.TryGetValue(name, out var pool) ? pool : weightPools[name] = new WeightPool(name);
}

public sealed class WeightPool(string name)
{
    // The list keeps ids in the order they were added, which the draw depends on.
    readonly List<int> items = [];
    readonly Dictionary<int, int> itemWeights = [];
    int cachedTotalWeight;
    bool isDirty = true;

    public string poolName => name;

    public void SetItemWeight(int item, int weight)
    {
        if (!itemWeights.ContainsKey(item)) items.Add(item);
        itemWeights[item] = weight;
        isDirty = true;
    }

    public void UpdateItemWeight(int item, int weight)
    {
        if (itemWeights.ContainsKey(item)) SetItemWeight(item, weight);
    }

    public int GetItemWeight(int item) => itemWeights.GetValueOrDefault(item);

    public List<int> GetItems() => [.. items];

    public int GetTotalWeight()
    {
        if (isDirty) cachedTotalWeight = itemWeights.Values.Sum();
        isDirty = false;
        return cachedTotalWeight;
    }
}
