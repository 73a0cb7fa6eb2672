using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// A plate that lies over the tapped cell of a list, with buttons that hang below the cell. The list first moves up until they can be
/// seen.
/// </summary>
/// <param name="plate">What comes to lie on the cell. Its child "plate" reaches down to the last button.</param>
/// <param name="lowest">Stands where the buttons have to end.</param>
/// <param name="makingRoom">Seconds that the list takes to move.</param>
public sealed class CellPlate(ScrollArea list, SceneObject plate, SceneObject lowest, double makingRoom)
{
    float scrolledThen;

    /// <summary>So much longer is the list while the buttons hang below its last row.</summary>
    float room;

    float Scrolled => list.Content!.Box.Anchored.Y;

    /// <summary>Whether the list was scrolled on since: the player looks for something else.</summary>
    public bool IsLeft => Scrolled != scrolledThen;

    /// <param name="show">Called once there is room: fills the plate and makes it visible.</param>
    public void LayOn(SceneObject cell, Action show)
    {
        float hidden = Math.Max(0, lowest.Position.Y - (cell.Position.Y - plate.Find("plate")!.Box.Height));
        // Also for a cell that needs none: the list may still be scrolled as far as the buttons of another one took it.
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

    /// <summary>The list is as long as its rows again.</summary>
    public void TakeOff()
    {
        list.Content!.Box.Height -= room;
        room = 0;
    }
}
