using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>The pages of heroes to drag into a fight, and lists that come to rest on an entry.</summary>
public sealed class TroopLibraryTests : IDisposable
{
    readonly GameStage game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_troop_library_has_pages_and_heroes_can_be_dragged_back_or_swapped()
    {
        Rows.Put([.. ConstConfig.defaultCats.Concat(Enumerable.Range(1, 35)).Select(id => new cat { id = id })]);
        GameUIManager.Open(UIModule.TroopLibrary);
        game.Run(0.4);
        var library = GameUIManager.Get<TroopLibrary>()!;
        Assert.Equal("1/3 13", Page());
        Turn("right");
        Assert.Equal("2/3 13", Page());
        Turn("right");
        Assert.Equal("3/3 9", Page());
        Turn("left");
        Turn("left");
        Assert.Equal("1/3 13", Page());

        // The last hero goes back to the library, and the first two swap places.
        Carry("fightArea/gridNode5", "libraryArea/gridNode1");
        Carry("fightArea/gridNode1", "fightArea/gridNode2");
        Assert.Equal([Bucket, Ginger, Inky, Ladle], State.fightCatIds);

        void Turn(string way) => game.Tap(library.FindGo($"page/{way}Btn"));
        string Page() => $"{library.FindTextMeshPro("page/pageTxt").Text} {library.FindGo("libraryArea").Children.Count(cell => cell.Find("libraryHeroNode") is { Active: true })}";

        void Carry(string from, string to) => game.Drag(library.FindGo(from), library.FindGo(to));
    }

    [Theory]
    [InlineData(-170, 1)]
    [InlineData(-186, 2)] // half way between two entries: the even one
    [InlineData(-310, 2)]
    public void A_list_rests_on_the_nearest_entry(float x, int entry)
    {
        var area = new SceneObject("list", UIManager.instance.GetLayer(UILayerConfig.UITipsLayer)!.GetLayerGo());
        var content = new SceneObject("content", area);
        area.Box.Size = new Vector2(400, 124);
        content.Box.Size = new Vector2(1240, 124);
        for (int i = 0; i < 10; i++) new SceneObject($"{i}", content).Box.Size = new Vector2(124);
        var scroll = area.Add<ScrollArea>();
        (scroll.Horizontal, scroll.Vertical) = (true, false);
        area.Add<SlideUI>();
        content.Box.Anchored = content.Box.Anchored with { X = x };
        game.Run(2);
        Assert.Equal(-124 * entry, content.Box.Anchored.X, 0.01f);
        Assert.Equal([entry + 1], Enumerable.Range(0, 10).Where(i => content.Children[i].LocalScale.X > 1));
    }
}
