namespace Starstack.Tables;

/// <summary>Layout of a pointing step.</summary>
public sealed class guide_content : Table<guide_content>
{
    public int res_type; // 1 = circular highlight with a pointing cat paw; 2 = rectangular highlight
    public int center_type; // for rectangles: 1 = the highlight is placed at center_coordinate
    public int[] center_coordinate = []; // [x, y] centre of the highlight
    // [width, height] of the rectangular highlight; the rectangle is shown only when the list is present
    public int[] resource_width_heigh = [];
    public string resources = ""; // unused
    // [x, y] lower anchor of the hint box and the highlight, in tenths (5 = 0.5); missing or empty = [5, 5]
    public int[] anchorMin = [];
    public int[] anchorMax = []; // [x, y] upper anchor, in tenths; missing or empty = [5, 5]
    public string path = ""; // unused
    // the paw: for circles the corner at which it is drawn, 1 = upper left, 2 = upper right, 3 = lower left
    public int location;
    public int[] coordinate = []; // [dx, dy] offset of the hint box from the highlight's centre
}
