namespace Starstack.Game;

/// <summary>What the parts of a fight note down for each other. Each try begins with a blank sheet.</summary>
public sealed class TryNotes
{
    /// <summary>Whether the offer after a revival is still to be made, and whether the level being reported is lost.</summary>
    public bool isRelive, isGameFall;

    /// <summary>Whether a trial is decided and reported. Its board stays until the server has answered.</summary>
    public bool isReported;

    /// <summary>The hearts at the beginning.</summary>
    public int levelWallTotal = 3;

    /// <summary>Seconds that a round with a time limit has taken so far.</summary>
    public int challengLimitTime;

    /// <summary>Whether an offer before a round waits for the player's answer.</summary>
    public bool isTriggerUiRandomEvent;

    /// <summary>
    /// Whether the line-up is still to be shown before the first round. The tower's cats and a blessing's offer wait for
    /// that.
    /// </summary>
    public bool firstShowHero;

    /// <summary>What the player's choice adds to the speed of the fight.</summary>
    public float levelAddSpeed;

    /// <summary>Whether the start and pause buttons work; not while the merchant's window makes room for the board.</summary>
    public bool isCanClickStart = true;

    /// <summary>Whether hints are still to be given: on cats worth sorting, on pairs, and on putting an offer aside.</summary>
    public bool sortHeroBool = true, sameHeroBool = true, iSFirstRandScale = true;

    /// <summary>The delay before a player is shown where cats come from.</summary>
    public int callCatTiptimerHandler = -1;
}
