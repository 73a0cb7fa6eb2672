using System.Numerics;

namespace Starstack.Engine;

/// <summary>Places children side by side.</summary>
public sealed class RowLayout() : LineLayout(Vector2.UnitX);
