namespace Starstack.Game;

/// <summary>Decides the walk's fights by who is left. Between them it lets the player move cats from station to station.</summary>
public sealed class HorizontalLevelLogic : OneFightReferee
{
    readonly HorizontalLevelScene scene;

    public HorizontalLevelLogic(HorizontalLevelScene scene) => (this.scene, isRoundEnd) = (scene, true);

    /// <summary>Each fight of the walk counts as a last round: only in those do bosses show their health above the board.</summary>
    public override bool CheckEndRound() => true;

    public override void OnStartFight() => isRoundEnd = false;

    protected override void OnDecided(levelResult result) => EventName.HorizontalLvlRoundEnd.Raise(result);

    /// <summary>Leads the player home. The walk can be continued later.</summary>
    public override void GiveUp() => HorizontalLevelManager.instance.OnExit();

    public override bool ShowsBars => State.worldState == WorldState.War;

    public override bool LetsMoveCats => Walk.IsMoveCatPosition;

    public override bool TakesCats(int landId) => scene.StationOf(landId) > 0;

    public override void OnCatMoved(int from, int to) =>
        Net.SnedExpeditionMoveHero(scene.StationOf(from), scene.StationOf(to));
}
