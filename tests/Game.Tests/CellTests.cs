using Starstack.Engine;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

public sealed class CellTests : IDisposable
{
    const int Gold = 21002, Soul = 31104;

    readonly GameStage game = new();
    readonly SceneObject row;

    public CellTests()
    {
        ConfigManager.instance.OnInit();
        row = ResManager.Instance.LoadRes("kit")!.Find("cells")!;
    }

    public void Dispose() => game.Dispose();

    /// <summary>A cell as the template word "item" makes it, of kind <typeparamref name="T"/>.</summary>
    T Item<T>() where T : ItemCell, new() => row.Children[0].Copy(row).Add<T>();

    /// <summary>The names of a cell's visible parts, with the text of each label.</summary>
    static string Shown(Component cell) => string.Join(' ', cell.Object.Children.Where(part => part.Active)
        .Select(part => part.Get<Label>() is { } label ? $"{part.Name}:{label.Text}" : part.Name));

    [Fact]
    public void Each_kind_of_cell_writes_counts_and_marks_in_its_own_way()
    {
        string Base(Action<BaseProps> fill) { var cell = Item<BaseProps>(); fill(cell); return Shown(cell); }
        string Plain(Action<PropsTemplate> fill) { var cell = Item<PropsTemplate>(); fill(cell); return Shown(cell); }
        string Reward(Action<PropCommom> fill) { var cell = Item<PropCommom>(); fill(cell); return Shown(cell); }
        string first = Text(1536), extra = Text(4012);
        Assert.Equal(
            ["icon", $"icon count:1.50k tag:{extra}", $"icon tag:{first}", "icon", $"icon tag:{first}", "icon count:1",
                "icon count:2k received"],
            [
                Base(cell => cell.OnInitNewTowerIcon(Gold, 1, 1)), Base(cell => cell.OnInitNewIcon(Gold, 1500, true, TagType.ExtraTag)),
                Base(cell => cell.OnInitNewTowerIcon(Gold, 1, 4)),
                Plain(cell => cell.InitBaseShow([Gold, 1])), Plain(cell => cell.InitBaseShow([Gold, 1, 1])),
                Reward(cell => cell.CommomPropInit(Gold, 1)), Reward(cell => cell.IsReciveReward(true, Gold, 2000)),
            ]);
    }

    [Fact]
    public void A_line_of_cells_grows_and_shrinks_with_its_items()
    {
        var line = new SceneObject("line", row.Parent);
        row.Children[0].Copy(line);
        Assert.Equal(["icon count:5", "portrait count:2 corner"], line.ShowItems([new(Gold, 5), new(Soul, 2)]).Select(Shown));
        // The second cell showed a soul before. Its portrait and corner must be gone.
        Assert.Equal(["portrait count:1 corner", "icon count:7", "icon count:8"],
            line.ShowItems([new(Soul, 1), new(Gold, 7), new(Gold, 8)]).Select(Shown));
        line.ShowItems([new(Gold, 1)]);
        Assert.Single(line.Children, cell => cell.Active);
    }

    [Fact]
    public void Hero_card_shows_stars_and_level()
    {
        Player.heroDatas[Bucket] = new HeroData { heroBaseInfo = new NetHeroBaseInfo { id = Bucket, lv = 12, quality = 7 } };
        var card = ResManager.Instance.LoadRes("heroes")!.GetAllInChildren<HeroCell>().First(cell => cell.Object.Find("stars") != null);
        string Look(int hero)
        {
            card.Show(hero);
            return $"{card.Object.Get<Image>()!.Sprite!.Name} {Shown(card)} {card.Object.Find("stars")!.Children.Count(star => star.Get<Image>()!.Sprite!.Name == "star-full")}";
        }
        string bucket = GameHelp.GetItemName(Bucket), majesty = GameHelp.GetItemName(Majesty);
        Assert.Equal(
            [$"hero-card-4 cat name:{bucket} stars level:12 career 1",
                $"hero-card-6 cat name:{majesty} absent:{Text(1532)} level: career 0", "item-frame-empty  0"],
            [Look(Bucket), Look(Majesty), Look(0)]);
    }
}
