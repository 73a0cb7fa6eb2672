namespace Starstack.Engine;

/// <summary>Finds what has to be drawn to turn the last frame into the next.</summary>
interface IChanges
{
    /// <summary>The parts of the frame that have changed.</summary>
    IReadOnlyList<RectF> Pieces { get; }

    /// <summary>Forgets the last frame, so that all of the next one counts as changed.</summary>
    void Forget();

    /// <summary>Returns what has to be drawn on the changed pieces to turn the last frame into this one.</summary>
    DrawList Since(DrawList frame);
}
