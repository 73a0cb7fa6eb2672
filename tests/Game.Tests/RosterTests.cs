using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

/// <summary>The list of heroes, and the line-ups that they are in.</summary>
public sealed class RosterTests : IDisposable
{
    readonly GameStage game = new();

    public RosterTests()
    {
        // Heroes 10 to 19 link, 20 to 29 are slow starters.
        Rows.Put([.. Enumerable.Range(1, 29).Select(id => new cat
        {
            id = id, type = id % 2 + 1, quality = 6 - id % 5, is_connect = id / 10 == 1 ? 1 : 0, is_late = id / 10 == 2 ? 1 : 0,
        })]);
        Rows.Put(new sundry { id = 104, parameter = [1] });
        State.fireIDs = [[1, 2, 3, 4, 5], [0, 0, 0, 0, 0], [0, 0, 0, 0, 0], [0, 0, 0, 0, 0], [0, 0, 0, 0, 0]];
        State.isOpenDeque = new() { [1] = true };
    }

    static IEnumerable<object> Asked => GameNetWork.instance.Notes.Pending<object>();

    public void Dispose() => game.Dispose();

    static void Own(params (int Id, int Level, int Quality)[] heroes) => Player.SetHeroList(new NetHeroListInfo
    {
        hero_base_obj_list = [.. heroes.Select(hero => new NetHeroBaseInfo { id = hero.Id, lv = hero.Level, quality = hero.Quality })],
    });

    [Fact]
    public void Heroes_swap_places_in_the_list_as_the_line_up_changes()
    {
        Own((1, 9, 1), (6, 5, 2), (7, 5, 3), (8, 7, 1), (9, 5, 3));
        var roster = new HeroRoster();
        roster.Fill([1]);
        Assert.Equal([8, 9, 7, 6], Ids(4));
        roster.Swap(joined: 9, left: 1);
        Assert.Equal([8, 1, 7, 6], Ids(4));
        roster.ByQuality = true;
        roster.Sort();
        Assert.Equal([7, 6, 1, 8], Ids(4));
        roster.Career = 1;
        roster.Refresh();
        Assert.Equal([6, 8], Ids(2));
        Assert.All(roster.Shown, hero => Assert.Equal(1, hero.type));

        IEnumerable<int> Ids(int count) => roster.Shown.Take(count).Select(hero => hero.id);
    }

    [Theory]
    [InlineData(299, 0)]
    [InlineData(300, 1)]
    public void Buying_a_line_up_needs_enough_diamonds(int diamonds, int bought)
    {
        Rows.Put(new cat_formation { id = 4, condition_parameter = [[1, 300]] });
        Player.roleInfo.diamond = diamonds;
        GameUIManager.Open(UIModule.OpenQuenePanelUI, 4);
        game.Run(0.5);
        game.Tap(GameUIManager.Get<OpenQuenePanelUI>()!.FindGo("bg/sureButton"));
        Assert.Equal(bought, Asked.OfType<NetHeroSendOpenQueue>().Count());
    }

    [Fact]
    public void A_new_line_up_starts_as_a_copy_of_the_last()
    {
        HeroQueues.Select(2);
        Assert.Equal([1, 2, 3, 4, 5], State.fightCatIds);
        Assert.Equal(Enumerable.Range(1, 5).Select(place => new NetHeroListInfo_Up_Queue(3, place, place)), Asked);
        HeroQueues.Select(0);
        HeroQueues.Select(2);
        Assert.Equal(5, Asked.Count());
        Assert.Equal((3, 2), (State.currentHeroQueueId, State.inFireHeroQueueId));
    }

    [Theory]
    [InlineData(6, 0)]
    [InlineData(11, 0)]
    [InlineData(21, 0)]
    [InlineData(12, 2038)]
    [InlineData(22, 2037)]
    public void A_line_up_limits_linking_heroes_and_slow_starters(int joins, int refusal)
    {
        if (refusal != 0) State.fireIDs[0][4] = joins - 1;
        Player.isClickBool[2] = 1;
        Assert.Equal(refusal, HeroQueues.Place(1, joins)?.Text ?? 0);
        Assert.Equal(refusal == 0 ? joins : 2, HeroQueues.Current[1]);
        // A hero that leaves the line-up no longer counts as new.
        Assert.Equal(refusal != 0, Player.IsNewHero(2));
        Assert.Equal(refusal != 0 ? [] : [new NetHeroListInfo_Down_Queue(1, 2), new NetHeroListInfo_Up_Queue(1, 2, joins)], Asked);
    }
}
