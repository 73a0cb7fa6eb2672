using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Leads from a touched scene object to its unit.</summary>
public sealed class EntityNodeInfo : Component
{
    public int id;
}
