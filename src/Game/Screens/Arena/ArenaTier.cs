using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The picture and the name of a tier: the word "arena-tier" of the templates.</summary>
public sealed class ArenaTier : ScreenPart
{
    public void Show(arena_tier tier)
    {
        SetSprite("icon", ConstConfig.DynamicImageArena + tier.tier_icon);
        Say("name", tier.des_id, tier.phase);
    }

    public void ShowOf(int points)
    {
        if (GameHelp.GetArenaTierPhase(points) is { } tier) Show(tier);
    }
}
