using System.Numerics;
using Xunit;

namespace Starstack.Engine.Tests;

public sealed class WorldTests : IDisposable
{
    readonly Stage stage = new(new StageSettings { Assets = "." });

    public void Dispose() => stage.Dispose();

    BoxCollider Place(string name, float x, float y, int layer = ObjectLayers.Units, int order = 0)
    {
        var node = new SceneObject(name) { LocalPosition = new(x, y, 0), Layer = layer };
        node.Add<WorldSprite>().Order = order;
        return node.Add<BoxCollider>();
    }

    string? Hit(float x, float y, Vector2 direction, float length, int layers = 1 << ObjectLayers.Units) =>
        stage.Rays.Cast(new(x, y), direction, length, layers)?.Name;

    [Fact]
    public void A_ray_finds_the_nearest_collider_of_its_layers()
    {
        Place("near", 0, -2);
        Place("far", 0, -4);
        Place("tile", 0, -1.2f, ObjectLayers.Tiles);
        var down = new Vector2(0, -1);

        Assert.Equal("near", Hit(0, 0, down, 9));
        Assert.Equal("far", Hit(0, -3, down, 9));
        Assert.Equal("tile", Hit(0, 0, down, 9, 1 << ObjectLayers.Tiles | 1 << ObjectLayers.Units));
        Assert.Null(Hit(0, 0, down, 1.4f));
        Assert.Null(Hit(0.6f, 0, down, 9));
        Assert.Equal("near", Hit(0.4f, -2, default, 0));
        Assert.Null(Hit(0.4f, -2.6f, default, 0));
    }

    [Fact]
    public void A_ray_hits_the_topmost_collider_that_is_shown_and_enabled()
    {
        var high = Place("high", 0, 0, order: 5);
        var first = Place("first", 0, 0);
        var last = Place("last", 0.2f, 0);

        Assert.Equal("high", Hit(0, 0, default, 0));
        high.Enabled = false;
        Assert.Equal("last", Hit(0, 0, default, 0));
        last.Object.Active = false;
        Assert.Equal("first", Hit(0, 0, default, 0));
        first.Object.DestroyNow();
        Assert.Null(Hit(0, 0, default, 0));
    }

    [Fact]
    public void A_collider_turns_and_grows_with_its_object()
    {
        var plank = Place("plank", 0, 0);
        plank.Size = new(4, 0.5f);
        Assert.Equal("plank", Hit(1.8f, 0, default, 0));
        plank.Object.LocalAngle = 90;
        Assert.Null(Hit(1.8f, 0, default, 0));
        Assert.Equal("plank", Hit(0, 1.8f, default, 0));
        plank.Object.LocalScale = new(0, 1, 1);
        Assert.Null(Hit(0, 0, default, 0));
    }
}
