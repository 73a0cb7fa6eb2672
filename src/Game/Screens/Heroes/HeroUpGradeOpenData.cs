using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What the hero screen is opened with: the hero in view among those to browse, and the page. A preview changes nothing.</summary>
public sealed record HeroUpGradeOpenData(int HeroId, List<cat> HeroList, bool IsPreview, int Page = 0);
