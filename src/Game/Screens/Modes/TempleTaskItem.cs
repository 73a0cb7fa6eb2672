namespace Starstack.Game;

/// <summary>A task of the temple: a press takes only its own reward, and its number is its place in its group.</summary>
public sealed class TempleTaskItem : TempleAllTaskItem
{
    protected override IEnumerable<TempleTaskShowData> Taken => [data];

    protected override int Number => data.Open.group_sort;
}
