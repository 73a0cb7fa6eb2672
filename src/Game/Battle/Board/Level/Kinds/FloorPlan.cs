using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// A floor of the tower: the line-up starts with the stars that the player gave it. One camp's cats deal more damage, another's
/// less.
/// </summary>
public sealed class FloorPlan : LevelPlan
{
    const int Tower = 7001, Floor = 7002, Fight = 3311, NextFloor = 7003;
    const int Stars = 3;

    readonly tower? row;
    bool goesOn;

    public FloorPlan(int id) : base(LevelType.tower, id)
    {
        if ((row = tower.Get(id)) == null) return;
        (Map, Hearts, Revivals, Seconds) = (row.map, row.free_chall_times, row.revive_times, row.limit_time);
        (Rounds, Coins, Events) = (Layouts(row.monster), row.cat_coin, row.fight_random);
    }

    /// <summary>"Floor 12"</summary>
    public static string NameOf(int floor) => Text(Floor, floor);

    public override bool HasShelf => false;
    public override float AddedDamage(int camp) => row == null ? 0 : TowerFloors.Damage(row, camp);

    public override string Title => $"{Text(Tower)} {ShortTitle}";
    public override string ShortTitle => NameOf(Id);
    public override bool ShowsRounds => false;

    public override LevelFare Fare => LevelFare.Ticket(Openings.Tower);
    public override IEnumerable<itemInfo> Prizes => row?.base_reward.Items() ?? [];

    public override void OnWon() => TowerData.Instance.OnFloorWon(Id);

    public override void Report() => Net.SendPassTower(Id, Levels.lineUp, Levels.finishRoundId, Stars);

    public override int Next => TowerFloors.Next(Id, tower.All.Count);
    public override string NextWord => Next == Id ? base.NextWord : Text(Fight) + Text(NextFloor);

    /// <summary>Goes through the tower's screen, where the player hands out the next floor's stars.</summary>
    public override void EnterNext()
    {
        goesOn = true;
        LevelManager.Instance.GoHome();
    }

    public override ScreenName[] From => goesOn ? [UIModule.TowerPanel, UIModule.TowerUpStartPanel] : [UIModule.TowerPanel];
}
