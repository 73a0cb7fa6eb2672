namespace Starstack.Game;

/// <summary>What the parts of a fight note down for each other. Each try begins with a blank sheet.</summary>
public sealed class TryNotes
{
    /// <summary>All hearts were lost, and the player fights on with one, or the level is lost for good.</summary>
    public bool isRelive, isGameFall;

    /// <summary>A trial is decided and reported. Its board stands there still until the server has answered.</summary>
    public bool isReported;

    /// <summary>The hearts that it began with.</summary>
    public int levelWallTotal = 3;

    /// <summary>Seconds that a round with a time limit has taken so far.</summary>
    public int challengLimitTime;

    /// <summary>An offer between two rounds waits for the player.</summary>
    public bool isTriggerUiRandomEvent;

    /// <summary>The first round is set up, and the line-up hasn't shown itself yet: what the player should see waits for that.</summary>
    public bool firstShowHero;

    /// <summary>What the player's choice adds to the speed of the fight.</summary>
    public float levelAddSpeed;

    /// <summary>Buttons work; false while the merchant makes room on the shelf.</summary>
    public bool isCanClickStart = true;

    /// <summary>Hints that are still to be given: at cats worth sorting, at pairs, and at how an offer is put aside.</summary>
    public bool sortHeroBool = true, sameHeroBool = true, iSFirstRandScale = true;

    /// <summary>When the hint on the board came, in the fight's real time.</summary>
    public double hintTime;

    /// <summary>The delay before a player is shown where cats come from; -1 when none runs.</summary>
    public int callCatTiptimerHandler = -1;
}
