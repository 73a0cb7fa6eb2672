using System.Numerics;
using Starstack.Engine;
using Xunit;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Starstack.Desktop.Tests;

/// <summary>What the graphics card makes of a draw list, pixel by pixel.</summary>
public sealed class DrawingTests : IDisposable
{
    static readonly Color Red = new(1, 0, 0), Blue = new(0, 0, 1);
    static readonly RectF Square = new(100, 100, 200, 200);

    readonly GameWindow window = WindowTests.Open();
    readonly DrawList list = new();

    public DrawingTests() => list.Begin(Camera.WholeFrame);

    public void Dispose() => window.Dispose();

    void Fill(RectF rect, Color color, Color cover = default, Texture? page = null) =>
        list.Quad(Matrix3x2.Identity, rect, page, new RectF(0, 0, 1, 1), color, cover);

    /// <summary>
    /// Draws what is listed and reads pixels, counted from the lower left, in sixteen steps per channel: graphics
    /// drivers differ in the last bit.
    /// </summary>
    string See(params ReadOnlySpan<(int X, int Y)> places)
    {
        list.End();
        window.Draw(list);
        list.Begin(Camera.WholeFrame);
        var pixels = window.Read();
        var seen = new List<string>();
        foreach (var (x, y) in places)
        {
            var channels = pixels.AsSpan(((1919 - y) * 1080 + x) * 4, 3);
            seen.Add(string.Concat(channels.ToArray().Select(value => Math.Min(15, (value + 8) / 16).ToString("x"))));
        }
        return string.Join(" ", seen);
    }

    [Fact]
    public void Colours_mix_by_alpha_within_their_clip()
    {
        Fill(Camera.WholeFrame, Blue);
        list.PushClip(new RectF(0, 0, 200, 1920));
        list.Alpha = 0.5f;
        Fill(Square, Red);
        list.PopClip();

        Assert.Equal("808 00f 00f", See((150, 150), (250, 150), (50, 150)));
    }

    [Fact]
    public void A_flash_covers_the_shape_and_nothing_around_it()
    {
        // Left half filled, right half empty.
        var page = new Texture("half", 2, 1, () => [0, 255, 0, 255, 0, 0, 0, 0]);
        Fill(Camera.WholeFrame, Blue);
        Fill(Square, Color.White, Red.Fade(0.5f), page);

        Assert.Equal("880 00f", See((110, 150), (290, 150)));
    }

    [Fact]
    public void Effects_change_only_their_own_shapes()
    {
        Fill(Camera.WholeFrame, Blue);
        list.SetEffect(new DrawEffect(EffectKind.Grey, default));
        Fill(new RectF(100, 500, 100, 100), Red);
        list.SetEffect(new DrawEffect(EffectKind.Hole, new Vector4(200, 200, 50, 80), 50));
        Fill(Square, Red);
        list.SetEffect(DrawEffect.None);
        list.SetDisc(new RectF(500, 100, 100, 100));
        Fill(new RectF(500, 100, 100, 100), Red);
        list.SetDisc(default);
        Fill(new RectF(700, 100, 100, 100), Red);

        // The hole is taller than wide, with round corners.
        Assert.Equal("555 00f 00f f00 f00 f00 00f f00",
            See((150, 550), (200, 200), (200, 270), (155, 275), (270, 200), (550, 150), (502, 102), (702, 102)));
    }

    [Fact]
    public void A_changed_texture_page_is_read_again()
    {
        byte[] pixel = [255, 0, 0, 255];
        var page = new Texture("page", 1, 1, () => pixel);
        Fill(Square, Color.White, default, page);
        Assert.Equal("f00", See((150, 150)));
        pixel = [0, 0, 255, 255];
        page.Changed();
        Fill(Square, Color.White, default, page);
        Assert.Equal("00f", See((150, 150)));
    }

    /// <summary>Only what has changed is drawn again, and that must never show. A graphics card draws all or nothing.</summary>
    [Theory]
    [InlineData(1080, 1920, true)]
    [InlineData(607, 1080, true)]
    [InlineData(333, 700, true)]
    [InlineData(607, 1080, false)]
    public void Redrawing_only_what_changed_looks_like_a_full_redraw(int width, int height, bool processorDraws)
    {
        using var window = new GameWindow(visible: false, processorDraws);
        var page = new Texture("page", 2, 2, () => [255, 0, 0, 255, 0, 128, 0, 128, 0, 0, 64, 64, 255, 255, 255, 255]);
        List<byte[]> after = [], afresh = [];
        for (int step = 0; step < 4; step++) after.Add(Picture(window, step));
        for (int step = 0; step < 4; step++)
        {
            using var other = new GameWindow(visible: false);
            afresh.Add(Picture(other, step));
        }
        Assert.Equal(afresh, after);
        Assert.False(window.Draw(list, width, height));

        // One thing turns, one comes and goes, two grow, and so does the hole in a veil.
        byte[] Picture(GameWindow shown, int step)
        {
            list.Begin(Camera.WholeFrame);
            Fill(new RectF(0, 0, 1080, 1000), Blue);
            list.Quad(Matrix3x2.CreateRotation(step * 0.1f, new Vector2(500, 700)), new RectF(400, 600, 200, 200), page,
                new RectF(0, 0, 1, 1), Color.White);
            if (step % 3 == 1) Fill(new RectF(900, 1800, 300, 300), Red.Fade(0.5f));
            // This solid part begins a third of a pixel inside some of Retouch's cells: what lies below still shows at their edge.
            Fill(new RectF(192.3f, 320.35f, 150, 150), Red);
            Fill(new RectF(200, 330, 40 + step, 40), Blue);
            list.SetDisc(new RectF(100, 1200, 100 + step, 100 + step));
            Fill(new RectF(100, 1200, 200, 200), Red);
            list.SetDisc(default);
            list.SetEffect(new DrawEffect(EffectKind.Hole, new Vector4(800, 300, 100 + step, 150), 60));
            Fill(Camera.WholeFrame, Color.White.Fade(0.3f));
            list.SetEffect(DrawEffect.None);
            list.End();
            shown.Draw(list, width, height);
            return shown.Read();
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Each_change_is_drawn_once(bool processorDraws)
    {
        using var window = new GameWindow(visible: false, processorDraws);
        var page = new Texture("page", 1, 1, () => [255, 0, 0, 255]);
        var place = Square;
        RectF clip = Camera.WholeFrame, disc = default;
        var effect = DrawEffect.None;
        foreach (var change in (Action[])[() => { }, page.Changed, () => place = place with { X = 101 }, () => clip = Square,
            () => disc = Square, () => effect = new DrawEffect(EffectKind.Sweep, new Vector4(200, 50, 1, 0)),
            () => effect = new DrawEffect(EffectKind.Sweep, new Vector4(210, 50, 1, 0))])
        {
            change();
            Assert.True(Draw());
            Assert.False(Draw());
        }

        bool Draw()
        {
            list.Begin(clip);
            list.SetDisc(disc);
            list.SetEffect(effect);
            Fill(place, Color.White, default, page);
            list.End();
            return window.Draw(list);
        }
    }

    /// <summary>
    /// A page is solid except for one pixel. Movement below shows only if that pixel is drawn, or the page is faded or turned.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 1, 0, false)]
    [InlineData(1, 1, 0, true)]
    [InlineData(0.5f, 0.9f, 0, true)]
    [InlineData(0.5f, 1, 1, true)]
    public void Movement_behind_a_page_is_redrawn_only_if_visible(float shownOfPage, float alpha, float turn, bool seen)
    {
        using var window = new GameWindow(visible: false, processorDraws: true);
        var bytes = new byte[64 * 64 * 4];
        Array.Fill(bytes, (byte)255);
        bytes[(40 * 64 + 40) * 4 + 3] = 0;
        var page = new Texture("page", 64, 64, () => bytes);
        var drawn = new List<bool>();
        // What is in the page is only known once it is on the card.
        foreach (int x in (int[])[0, 0, 100, 200])
        {
            list.Begin(Camera.WholeFrame);
            Fill(new RectF(300 + x, 300, 50, 50), Red);
            list.Quad(Matrix3x2.CreateRotation(turn, Camera.Frame / 2), Camera.WholeFrame, page, new RectF(0, 0, shownOfPage, shownOfPage),
                Color.White.Fade(alpha));
            list.End();
            drawn.Add(window.Draw(list));
        }
        Assert.Equal([seen, seen], drawn[2..]);
    }

    [Fact]
    public void Texture_pages_out_of_sight_are_read_at_most_once()
    {
        int reads = 0;
        Texture[] pages = [.. Enumerable.Range(0, 2).Select(_ => new Texture("page", 1, 1, () =>
        {
            Interlocked.Increment(ref reads);
            return [255, 0, 0, 255];
        }))];
        for (int frame = 0; frame < 3; frame++)
        {
            list.PushClip(default);
            foreach (var page in pages) Fill(Square, Color.White, default, page);
            list.PopClip();
            See();
        }
        Assert.InRange(reads, 0, pages.Length);
    }

    /// <summary>Reading a page holds up the frame that shows it: once is enough.</summary>
    [Fact]
    public void Texture_pages_stay_loaded_while_there_is_room()
    {
        int reads = 0;
        var page = new Texture("page", 1, 1, () =>
        {
            reads++;
            return [255, 0, 0, 255];
        });
        for (int frame = 0; frame <= 4000; frame++)
        {
            Fill(Square, Blue, default, frame % 4000 == 0 ? page : null);
            list.End();
            window.Draw(list);
            list.Begin(Camera.WholeFrame);
        }
        Assert.Equal(1, reads);
    }

    [Theory]
    [InlineData(1080, 1920, 0, 0, 1080, 1920)]
    [InlineData(1920, 960, 690, 0, 540, 960)]
    [InlineData(540, 2000, 0, 520, 540, 960)]
    public void The_frame_lies_whole_and_centred_in_any_window(int width, int height, float x, float y, float wide, float high) =>
        Assert.Equal(new RectF(x, y, wide, high), Renderer.Fit(width, height));
}
