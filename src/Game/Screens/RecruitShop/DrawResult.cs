using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What a draw has brought.</summary>
/// <param name="Door">The row of <see cref="recruit_type"/>.</param>
/// <param name="SkipsShow">Whether the player wants to see at once what it is.</param>
/// <param name="IsLast">Whether to offer no further draw, as the player has left that door.</param>
public sealed record DrawResult(int Door, List<RecruitDrawObj> Items, bool SkipsShow = false, bool IsLast = false);
