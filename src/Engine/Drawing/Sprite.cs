namespace Starstack.Engine;

/// <summary>A part of a texture, with its measurements. Compared by reference; named after its file.</summary>
/// <param name="uv">Where it lies in the texture, 0 to 1, with y downwards as pixels are stored.</param>
/// <param name="width">Its own width in pixels of the 1080 x 1920 frame.</param>
/// <param name="slice">Left, top, right and bottom parts that keep their size when it is stretched.</param>
/// <param name="over">How far outline, foot (a button's thick lower edge) and shadow reach beyond the picture's layout rectangle.</param>
public sealed class Sprite(string name, Texture texture, RectF uv, float width, float height, Insets slice, Insets over = default)
{
    public string Name => name;
    public Texture Texture => texture;
    public RectF Uv => uv;
    public float Width => width;
    public float Height => height;
    public Insets Slice => slice;
    public Insets Over => over;
}
