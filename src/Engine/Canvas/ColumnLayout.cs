using System.Numerics;

namespace Starstack.Engine;

/// <summary>Places children one below the other.</summary>
public sealed class ColumnLayout() : LineLayout(Vector2.UnitY);
