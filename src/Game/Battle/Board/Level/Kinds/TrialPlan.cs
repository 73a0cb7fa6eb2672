using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A trial of the temple: waves of one long fight. <see cref="TrialWaves"/> reports how it ends.</summary>
public sealed class TrialPlan : LevelPlan
{
    const int Temple = 7201, Level = 2023;

    readonly temple_trials? row;

    public TrialPlan(int id) : base(LevelType.temple, id)
    {
        if ((row = temple_trials.Get(id)) == null) return;
        (Map, Hearts, Revivals) = (row.map, row.free_chall_times, row.revive_times);
        (Rounds, Coins) = (Layouts(row.monster), row.cat_coin);
    }

    static TempleTrialsInfo Trials => Player.templeTrialsInfo;

    public override bool IsOneFight => true;

    public override string Title => $"{Text(Temple)} {Text(Level, row?.level ?? 0)}";
    public override bool ShowsRounds => false;
    public override bool DescribesRounds => false;

    public override LevelFare Fare => LevelFare.Ticket(Openings.Trials);
    public override IEnumerable<itemInfo> Prizes => Trials.GetRewardsShowData(Id).Select(reward => new itemInfo(reward[0], reward[1]));
    public override (List<itemInfo> First, List<itemInfo> Always) Won => (Of(entry => entry.Length > 2), Of(entry => entry.Length <= 2));

    static List<itemInfo> Of(Func<int[], bool> which) =>
        [.. Trials.item_list.Where(which).Select(entry => new itemInfo(entry[0], entry[1]))];

    public override void Report() => GuideManger.OpenGuide(GuideConditionType.CompleteTempleTrialsType, 0);

    public override int Next => row?.rear_copy is > 0 and var next ? next : Id;
    public override ScreenName[] From => [UIModule.EnterLevelReadyPanel];
}
