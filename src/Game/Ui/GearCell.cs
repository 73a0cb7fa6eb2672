using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A piece of gear with its level and stars, and the hero wearing it: the word "gear" of the templates.</summary>
public class GearCell : ItemCell
{
    /// <param name="level">0 isn't written.</param>
    /// <param name="wearer">A hero's id, or 0.</param>
    public void Show(int itemId, int level, int wearer)
    {
        Show(itemId);
        Object.Get<ShowPropTipComponent>()?.UpdateUI(itemId, Math.Max(1, level));
        Write("level", level == 0 ? null : LangageContent.Level(level));
        ShowStars(equipment.Get(itemId)?.level ?? 0);
        Show("wearer", wearer != 0);
        if (wearer != 0) Picture("wearer/mask/cat", HeroCell.Face(wearer));
    }

    protected override string FrameOf(quality_res row) => row.love_hero_frame;
}
