namespace Starstack.Server;

/// <summary>Marks the method of a <see cref="Feature"/> that answers a request.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class HandlesAttribute(int module, int operation) : Attribute
{
    public (int, int) Request => (module, operation);
}
