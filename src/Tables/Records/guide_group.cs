namespace Starstack.Tables;

/// <summary>Tutorial groups.</summary>
public sealed class guide_group : Table<guide_group>
{
    public int priority; // order among the groups of the same trigger; lower first
    public int conditions; // the trigger, a GuideConditionType value (below)
    public int[] parameter = []; // [0] = the trigger value that must equal the value of the raised trigger
}
