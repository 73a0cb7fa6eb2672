using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>A match of the arena: cats fight on both sides, and players only watch.</summary>
public sealed class MatchTests : IDisposable
{
    const int Level = 20;

    static readonly int[] LineUp = [Ginger, Bucket, Inky, Ladle, Twang];

    readonly BoardFixture board = new();
    readonly List<levelResult> results = [];

    public void Dispose() => board.Dispose();

    static HeroFightQueueObj Rivals =>
        new() { hero_base_obj_list = [.. LineUp.Select(hero => new HeroBaseObj { id = hero, lv = Level, quality = 3 })] };

    static void GetHeroes()
    {
        foreach (int hero in LineUp) Player.heroDatas[hero] = new() { heroBaseInfo = new() { id = hero, lv = Level, quality = 3 } };
        State.fightCatIds = [.. LineUp];
    }

    PvpLevelLogic Begin(int seed)
    {
        GetHeroes();
        State.SetCurrentWarType(WarType.PVP);
        GameCatManager.instance.Dispose();
        var match = new PvpLevelLogic(Rivals, results.Add);
        Fight.Begin(match, seed);
        var places = HeroPositionRule.Place(TableSet.Current, LineUp, new Dictionary<int, int>(), _ => 0);
        match.Place(places, places);
        return match;
    }

    [Fact]
    public void Equal_heroes_are_equally_strong_on_both_sides()
    {
        Begin(1);
        foreach (var sides in GameCatManager.instance.GetAllEntities().GroupBy(cat => cat.entityInfo.resConfigId))
            foreach (var attribute in (AttributesType[])[AttributesType.atk, AttributesType.ap, AttributesType.maxHp,
                AttributesType.atkSpeed, AttributesType.moveSpeed, AttributesType.defense])
            {
                float one = sides.First().entityInfo.GetEntityAttribute(attribute),
                    other = sides.Last().entityInfo.GetEntityAttribute(attribute);
                Assert.Equal(one, other, one * 0.01f); // stars multiply what talents add, but only for rivals
            }
    }

    /// <summary>The player may have the same heroes, at another level.</summary>
    [Fact]
    public void A_rivals_cat_has_the_level_that_the_rival_has_raised_it_to()
    {
        Begin(1);
        foreach (var own in Player.heroDatas.Values) own.heroBaseInfo.lv = Level + 1;
        foreach (var cat in GameCatManager.instance.GetAllEntities())
            Assert.Equal(cat.entityInfo.campType == CampType.Enemy ? Level : Level + 1, cat.entityInfo.Hero?.lv);
    }

    /// <summary>Heroes that the player doesn't have are pale elsewhere.</summary>
    [Fact]
    public void The_statistics_show_a_rivals_cats_like_any_others()
    {
        Begin(1).Start();
        Player.heroDatas.Clear();
        GameUIManager.Open(UIModule.SortHeroDataPanel);
        var panel = GameUIManager.Get<SortHeroDataPanel>()!;
        panel.FindToggle("sides/theirs").IsOn = true;
        Assert.All(panel.FindGo("list/Viewport/Content").Children, row => Assert.False(row.Find("hero")!.Get<HeroCell>()!.absent));
    }

    [Fact]
    public void The_same_line_ups_and_seed_give_the_same_match()
    {
        var first = Play();
        Assert.Equal(first, Play());
        Assert.Equal(2, results.Count);

        (levelResult, double, float) Play()
        {
            var match = Begin(7);
            match.Start();
            for (int told = results.Count; results.Count == told;) board.Step();
            return (results[^1], Fight.Current.Time, match.HealthShare(CampType.Player) + match.HealthShare(CampType.Enemy));
        }
    }

    [Fact]
    public void A_match_is_decided_once_and_lost_when_both_sides_fall()
    {
        var match = Begin(1);
        match.UpdateLiveMonsterNum(0, isCheck: false);
        match.UpdateLiveCatNum(0, isCheck: true);
        match.Decide(levelResult.CatWin);
        Assert.Equal([levelResult.EnemyWin], results);
    }

    [Fact]
    public void A_match_clock_runs_during_a_pause_but_not_while_the_connection_is_lost()
    {
        var match = Begin(1);
        match.Start();
        board.Game.Run(2);
        int left = match.SecondsLeft;
        GameHelp.OpenNetworkErrorPanel(LoginStateType.None, isOnline: true);
        board.Game.Run(2 * left);
        Assert.Equal(left, match.SecondsLeft);
        GameHelp.CloseNetworkErrorPanel();
        Fight.Current.Paused = true;
        board.Game.Run(left - 1);
        Assert.Empty(results);
        board.Game.Run(1);
        Assert.Equal([levelResult.EnemyWin], results);
    }

    [Theory]
    [InlineData(levelResult.CatWin, true)]
    [InlineData(levelResult.EnemyWin, false)]
    public void The_result_of_a_match_is_reported_to_the_server_with_the_rival(levelResult result, bool won)
    {
        const int rival = 1001;
        GetHeroes();
        (Arena.defRoleId, Arena.NetArenaFightRoleInfo.fight_role_info.hero_fight_queue_obj) = (rival, Rivals);
        PvpLevelManager.instance.OnEnterLevel();
        board.Game.Run(2);
        PvpLevelManager.Match!.Decide(result);
        var report = GameNetWork.instance.Notes.Pending<SendArenaChallenge>().Single();
        Assert.Equal((rival, won), (report.def_role_id, report.ret));
    }

    [Fact]
    public void A_hero_kept_in_a_line_up_keeps_its_place()
    {
        var places = HeroPositionRule.Place(TableSet.Current, [Ginger, 0, Bucket, Inky],
            new Dictionary<int, int> { [Ginger] = 27, [Bucket] = 27, [Twang] = 3 }, count => count - 1);
        Assert.Equal([Ginger, Bucket, Inky], places.Keys.Order());
        Assert.Equal((27, 3), (places[Ginger], places.Values.Distinct().Count()));
    }
}
