namespace Starstack.Engine;

/// <summary>Something that shows a skeleton.</summary>
interface ISkeletonVisual
{
    Skeleton Skeleton { get; }
}

/// <summary>Moves all shown skeletons: those of the world along with the game's time, those on screens always.</summary>
public sealed class Skeletons
{
    readonly CallList figures = new(figure =>
    {
        var clock = figure.Object.Stage.Clock;
        ((ISkeletonVisual)figure).Skeleton.Step(figure is ScreenSkeleton ? clock.RealDelta : clock.Delta);
    });

    /// <summary>Animates a figure for as long as it is shown.</summary>
    internal void Add<T>(T figure) where T : Component, ISkeletonVisual => figures.Add(figure);

    /// <summary>Creates a skeleton for a component. The golden ratio gives neighbours very different ages.</summary>
    internal static Skeleton Create(Component owner, SkeletonData? data) =>
        new(data ?? SkeletonData.Empty) { Owner = owner, Age = owner.Object.Id * 0.618034 % 1 * 36 };

    internal void Step() => figures.Run();
}
