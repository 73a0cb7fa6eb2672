namespace Starstack.Engine;

/// <summary>Has all of a frame drawn when anything in it has changed: a graphics card has done that before the processor knows what it was.</summary>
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
