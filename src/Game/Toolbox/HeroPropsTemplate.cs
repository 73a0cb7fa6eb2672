using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A cell with one of the player's heroes.</summary>
public sealed class HeroPropsTemplate : HeroCell
{
    /// <summary>The hero last shown.</summary>
    public cat? cfg => Hero;

    public void InitShow(int catId) => Show(catId);
}
