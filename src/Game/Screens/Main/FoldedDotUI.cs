using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A badge on the arrow that unfolds a column of the home screen: something waits at an entrance that is folded away.</summary>
public sealed class FoldedDotUI : RedDotUI
{
    /// <summary>The column's entrances, of which the first stays in view.</summary>
    public SceneObject? Entrances;

    public override int Count => Entrances?.Children.Where(entrance => entrance.Active).Skip(1).Sum(entrance => entrance.GetAllInChildren<RedDotUI>().Sum(dot => dot.Count)) ?? 0;

    protected override void OnShown() => Refresh();
}
