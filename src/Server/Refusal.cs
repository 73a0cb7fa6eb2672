namespace Starstack.Server;

/// <summary>Why a request is refused: rows of error_code, whose text the player reads.</summary>
enum Refusal
{
    None = 0,
    Trouble = 1,
    NotPossible = 2,
    NotEnough = 3,
    AlreadyTaken = 4,
    Locked = 6,
    UsedUp = 7,
    Unknown = 9,
    SignInExpired = 9001005,
    SignInWrong = 9001007,
}
