using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A cell with one of the player's heroes, on the ground of the quality that he has reached.</summary>
public sealed class HeroPropsTemplate : Component
{
    public Image? iconBgImage, iconImage;

    /// <summary>The hero last shown.</summary>
    public cat? cfg { get; private set; }

    public void InitShow(int catId)
    {
        cfg = cat.Get(catId);
        int reached = PlayerManager.instance.SelfPlayer.GetCatData(catId)?.heroBaseInfo.quality ?? 0;
        UIUtils.SetSprite(iconBgImage, $"{ConstConfig.comSpriteRoot}heroProp_{cat_qualup.Get(reached)?.quality ?? cfg?.quality}");
        UIUtils.SetSprite(iconImage, $"{ConstConfig.iconRoot}icon_{catId}");
    }
}
