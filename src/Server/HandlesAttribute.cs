namespace Starstack.Server;

/// <summary>Marks the method of a <see cref="Feature"/> that answers a request.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class HandlesAttribute(int module, int operation) : Attribute
{
    public (int, int) Request { get; } = (module, operation);

    /// <summary>
    /// The part of the game that must be open for the request to give or take goods: the one with the module's number, unless
    /// the mark names another.
    /// </summary>
    public int Part { get; init; } = module;
}
