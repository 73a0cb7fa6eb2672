using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A plate over a list's tapped cell, with buttons below it. The list first scrolls until they can be seen.</summary>
/// <param name="plate">What is laid on the cell. Its child "plate" reaches down to the last button.</param>
/// <param name="lowest">Marks where the buttons have to end.</param>
/// <param name="makingRoom">Seconds that the list takes to move.</param>
public sealed class CellPlate(ScrollArea list, SceneObject plate, SceneObject lowest, double makingRoom)
{
    float scrolledThen;

    /// <summary>How much longer the list is while buttons hang below its last row.</summary>
    float room;

    float Scrolled => list.Content!.Box.Anchored.Y;

    /// <summary>Whether the list was scrolled since the plate was laid on: the player wants something else.</summary>
    public bool WasScrolledAway => Scrolled != scrolledThen;

    /// <param name="show">Called once there is room: fills the plate and makes it visible.</param>
    public void LayOn(SceneObject cell, Action show)
    {
        float hidden = Math.Max(0, lowest.Position.Y - (cell.Position.Y - plate.Find("plate")!.Box.Height));
        // Even if nothing is hidden, the list may still be scrolled past its last row, for the buttons of another cell.
        room = Math.Max(0, Scrolled + hidden + (list.Viewport ?? list.Object).Box.Height - list.Content!.Box.Height);
        list.Content.Box.Height += room;
        if (hidden == 0) Lay();
        else list.Content.AnchorToY(Scrolled + hidden, makingRoom).Ease(Ease.OutCubic).OnDone(Lay);

        void Lay()
        {
            scrolledThen = Scrolled;
            plate.Position = cell.Position;
            show();
        }
    }

    /// <summary>Shrinks the list to its rows again.</summary>
    public void TakeOff()
    {
        list.Content!.Box.Height -= room;
        room = 0;
    }
}
