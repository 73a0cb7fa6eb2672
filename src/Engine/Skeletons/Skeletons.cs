namespace Starstack.Engine;

/// <summary>Something that shows a skeleton.</summary>
interface ISkeletonVisual
{
    Skeleton Skeleton { get; }
}

/// <summary>Moves all shown skeletons along with the game's time.</summary>
public sealed class Skeletons
{
    readonly List<Component> figures = [];

    internal void Add<T>(T figure) where T : Component, ISkeletonVisual => figures.Add(figure);

    /// <summary>A skeleton for a component, with an age of its own: neighbours are far apart by the golden ratio.</summary>
    internal static Skeleton Bring(Component owner, SkeletonData? data) =>
        new(data ?? SkeletonData.Empty) { Owner = owner, Age = owner.Object.Id * 0.618034 % 1 * 36 };

    internal void Step(Clock clock)
    {
        int count = figures.Count, gone = 0;
        for (int i = 0; i < count; i++)
        {
            var figure = figures[i];
            if (figure.Live) Step(figure, clock.Delta);
            else if (figure.Destroyed) gone++;
        }
        if (gone > 0) figures.RemoveAll(f => f.Destroyed);
    }

    static void Step(Component figure, double seconds)
    {
        try
        {
            ((ISkeletonVisual)figure).Skeleton.Step(seconds);
        }
        catch (Exception error)
        {
            Stage.Current.Log.Write(error, figure.Object.Path);
        }
    }
}
