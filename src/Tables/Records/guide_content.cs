namespace Starstack.Tables;

/// <summary>Where the tutorial points. Anchors are tenths of the screen.</summary>
public sealed class guide_content : Table<guide_content>
{
    [Between(1, 2)] public int res_type; // 1 a circle and a paw, 2 a rectangle
    [Between(0, 2)] public int center_type; // what center_coordinate is relative to: 1 the anchors, 2 the body of a unit on the board
    [Entries(2)] public int[] center_coordinate = [];
    [Entries(2)] public int[] resource_width_heigh = [];
    public string resources = ""; // unused
    [Entries(2)] public int[] anchorMin = [];
    [Entries(2)] public int[] anchorMax = [];
    public string path = ""; // for a circle: the button it lies on, wherever that is; center_coordinate doesn't count then
    [Between(0, 5)] public int location; // the paw's corner: 1 and 2 above, 3 and 4 below; 0 "tap to go on", 5 no paw
    [Entries(2)] public int[] coordinate = []; // [-, how far the hint is from the middle of the circle or rectangle]
}
