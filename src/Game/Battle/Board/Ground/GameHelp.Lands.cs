using System.Numerics;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Questions about tiles, passed on to <see cref="Lands"/>.</summary>
public static partial class GameHelp
{
    public static int[] GetRangeLandIds(AttackDir looks, AttackStyle style, Cell from) => Lands.GetRangeLandIds(looks, style, from);
    public static int GetFindLandId(Vector3 at) => Lands.GetFindLandId(at);
    public static int GetFingerEndLandId() => Lands.GetFingerEndLandId();
    public static int GetOrder(int landId) => Lands.GetOrder(landId);
    public static Cell? CheckNearVec(Cell own, Cell target, int columns) => Lands.CheckNearVec(own, target, columns);
}
