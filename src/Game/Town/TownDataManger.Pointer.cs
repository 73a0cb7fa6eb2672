using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Where the pointer is, for all who listen to it beside the controls.</summary>
public sealed partial class TownDataManger
{
    /// <summary>A list is in flight.</summary>
    public bool isDragRect;

    /// <summary>Whether anything of the interface lies at a point of the screen.</summary>
    public static bool IsPointerOverGameObject(float x, float y) => Stage.Current.Input.HitsAt(new(x, y)).Count > 0;
}
