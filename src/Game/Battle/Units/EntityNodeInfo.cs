using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Leads from a scene object that was touched to its unit.</summary>
public sealed class EntityNodeInfo : Component
{
    public int id;
}
