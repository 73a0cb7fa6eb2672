using System.Text.Json.Serialization;

namespace Starstack.Tables;

/// <summary>What a quartermaster may offer: groups of rewards, each with its weight.</summary>
public sealed class fight_quartermaster : Table<fight_quartermaster>
{
    [Needed] public int level;
    public int reward_1;
    public int weight_1;
    public int reward_2;
    public int weight_2;
    public int reward_3;
    public int weight_3;
    public int reward_4;
    public int weight_4;
    public int reward_5;
    public int weight_5;
    public int reward_6;
    public int weight_6;
    public int reward_7;
    public int weight_7;
    public int reward_8;
    public int weight_8;
    public int reward_9;
    public int weight_9;
    public int reward_10;
    public int weight_10;

    /// <summary>Groups to draw from, with their weights.</summary>
    [JsonIgnore]
    public (int Group, int Weight)[] Offers => NumberedColumns.Offers(this, "reward_");
}
