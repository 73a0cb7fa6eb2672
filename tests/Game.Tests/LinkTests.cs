using System.Numerics;
using Starstack.Engine;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class LinkTests
{
    sealed class Machine : Device
    {
        public List<string> Opened { get; } = [];
        public override void OpenUrl(string address) => Opened.Add(address);
    }

    /// <summary>Texts come from servers, and the machine would start programs, too.</summary>
    [Theory]
    [InlineData("<link=https://example.org/a>x</link>", "https://example.org/a")]
    [InlineData("<a href=http://example.org/b>x</a>", "http://example.org/b")]
    [InlineData("<link=file:///bin/sh>x</link>", null)]
    [InlineData("<link=calculator>x</link>", null)]
    [InlineData("x", null)]
    public void A_tapped_link_opens_web_pages_only(string text, string? opened)
    {
        var machine = new Machine();
        using var stage = new Stage(new StageSettings { Device = machine });
        stage.Log.Output = null;
        var canvas = SceneObject.OverFrame("canvas");
        canvas.Add<Canvas>().Overlay = true;
        var label = new SceneObject("label", canvas).Add<Label>();
        (label.Text, label.CatchesHits) = (text, true);
        label.Box.Size = new Vector2(100, 100);
        label.Object.Add<LinkOpener>();
        stage.Step(0.02);
        stage.Input.Press(Camera.Frame / 2);
        stage.Step(0.02);
        stage.Input.Release(Camera.Frame / 2);
        stage.Step(0.02);
        Assert.Equal(opened == null ? [] : [opened], machine.Opened);
    }
}
