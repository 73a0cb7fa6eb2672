using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A hero in one of its qualities, with the quality's name: the word "quality-frame" of the templates.</summary>
public sealed class HeroQualityItem : HeroCell
{
    public void UpdateUI(int heroId, cat_qualup step)
    {
        Show(heroId, step.id, level: 0);
        SetGround(step.head_frame);
        Picture("tag", step.tag_bg);
        Write("tag/text", Text(int.Parse(step.name_langId)) + step.levelName);
    }
}
