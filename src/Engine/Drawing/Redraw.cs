namespace Starstack.Engine;

/// <summary>
/// Redraws the whole frame if anything changed. With a graphics card, this takes less time than finding out what changed.
/// </summary>
sealed class Redraw : IChanges
{
    static readonly RectF[] all = [Camera.WholeFrame];

    readonly DrawList last = new();
    bool forgotten = true;

    public IReadOnlyList<RectF> Pieces { get; private set; } = [];

    public void Forget() => forgotten = true;

    public DrawList Since(DrawList frame)
    {
        Pieces = forgotten || !frame.LooksLike(last) ? all : [];
        if (Pieces.Count > 0) last.Copy(frame);
        forgotten = false;
        return frame;
    }
}
