using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Draws by weight from numbered tables, and the game's percentage test.</summary>
public sealed class GameWeightManager : Singleton<GameWeightManager>
{
    readonly Dictionary<int, WeightInfo> _weightDic = [];
    int lastId;

    /// <summary>Makes a table of weights and returns its id.</summary>
    public int CreateWeight(IReadOnlyList<int> weights)
    {
        _weightDic[++lastId] = new WeightInfo(weights);
        return lastId;
    }

    /// <summary>The index drawn from a table; 0 for an unknown one.</summary>
    public int GetWeightIndex(int id) => _weightDic.TryGetValue(id, out var table) ? table.GetWeightIndex() : 0;

    public void RemoveWeight(int id) => _weightDic.Remove(id);

    /// <summary>Returns true with a chance of <paramref name="rate"/>, 0 to 1.</summary>
    public bool CheckRandom(float rate) => Stage.Current.RulesRandom.Next() < rate;

    public override void Dispose() => _weightDic.Clear();
}

/// <summary>
/// One table of weights. Its first entry is a little favoured: the draw reaches a tenth beyond the sum, and all of that is
/// index 0. With a sum of 2 to 4, the last entry comes too seldom or never.
/// </summary>
sealed class WeightInfo
{
    readonly int[] weights;
    readonly int weightAll;

    public WeightInfo(IReadOnlyList<int> weights)
    {
        this.weights = [.. weights];
        foreach (int weight in weights)
        {
            if (weight < 0) GameLog.Log("随机出错");
            weightAll += weight;
        }
    }

    public int GetWeightIndex()
    {
        int beyond = MathUtils.round(weightAll * 0.1f);
        int drawn = Stage.Current.RulesRandom.Range(1, weightAll + beyond);
        int sum = 0;
        for (int i = 0; i < weights.Length; i++)
        {
            sum += weights[i];
            if (sum >= drawn) return i;
        }
        return 0;
    }
}
