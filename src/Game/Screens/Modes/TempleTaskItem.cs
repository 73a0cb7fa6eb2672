namespace Starstack.Game;

/// <summary>A task of the temple: it is taken alone, and tells the how manieth of its group it is.</summary>
public sealed class TempleTaskItem : TempleAllTaskItem
{
    protected override IEnumerable<TempleTaskShowData> Taken => [data];

    protected override int Number => data.Open.group_sort;
}
