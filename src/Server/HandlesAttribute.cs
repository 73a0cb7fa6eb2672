namespace Starstack.Server;

/// <summary>Marks the method of a <see cref="Feature"/> that answers a request.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class HandlesAttribute(int module, int operation) : Attribute
{
    public (int, int) Request { get; } = (module, operation);

    /// <summary>
    /// The request can only give or take goods once this part of the game is open. It is the part with the module's number,
    /// unless the attribute names another.
    /// </summary>
    public int Part { get; init; } = module;
}
