namespace Starstack.Drive;

/// <summary>What a command needs: nothing, a running game, or also a player who has signed in.</summary>
enum Need { Nothing, Game, Player }

/// <summary>One of the driver's commands, with what <c>help</c> says of it.</summary>
sealed record Command(string Usage, string Does, Func<Words, string> Run, Need Need = Need.Game)
{
    /// <summary>A command that has nothing to answer.</summary>
    public Command(string usage, string does, Action<Words> run, Need need = Need.Game) : this(usage, does, words =>
    {
        run(words);
        return "";
    }, need)
    { }
}
