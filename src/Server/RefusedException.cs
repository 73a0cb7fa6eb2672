namespace Starstack.Server;

/// <summary>Ends a request and undoes what it did so far.</summary>
sealed class RefusedException(Refusal why) : Exception
{
    public Refusal Why => why;
}
