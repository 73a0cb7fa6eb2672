using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A card with something that the player can get, in the colour of its level: the word "offer-card" of the templates.</summary>
public class LevelItemNode : ScreenPart
{
    /// <summary>Seconds that a chosen card glows before the choice counts.</summary>
    const double Glowing = 0.25;

    const int Colours = 5;

    /// <summary>Shows an item, or a piece of gear with its lines.</summary>
    public void OnInitItem(EventOffer offer)
    {
        var thing = offer.Item;
        SetPaper("offer-card", thing.level);
        SetText("nameTxt", GameHelp.GetQualityColor(GameHelp.GetItemName(thing.id), thing.quality));
        SetActive("propsNode", true);
        SetSprite("propsNode", $"item-frame-{thing.level + 1}");
        SetSprite("propsNode/icon", ConstConfig.iconRoot + thing.icon);
        SetText("desc_2",
            equip.Get(thing.id) is { } gear ? SkillHelp.GetWeapenDes(offer.EquipSkillIds, gear).TrimEnd() : Text(thing.des_langId));
    }

    /// <summary>Shows a cat with its big skill, as it is with this many stars.</summary>
    public void OnInitCat(cat row, int star)
    {
        SetPaper("offer-cat", star);
        SetActive("cat", true);
        SetText("cat/nameTxt", GameHelp.GetItemName(row.id));
        Find<ScreenSkeleton>("cat/heroSpineAni/figure").Data = HeroFigures.Of(row.id);
        SetSprite("cat/start", $"star-badge-{star}");
        SetText("cat/desc_1", SkillHelp.ToSkillDescAttribue(row.skill_id.At(0), row.atk, row.ap, cat_merge.Get(star)?.steps ?? 1));
    }

    void SetPaper(string kind, int level)
    {
        var paper = Object.Get<Image>()!;
        UIUtils.SetSprite(paper, $"{kind}-{Math.Clamp(level, 1, Colours)}");
        paper.TakeNativeSize();
        SetActive("selectBg", false);
    }

    /// <summary>Shows that the player has chosen it, then goes on.</summary>
    public void Choose(Action then)
    {
        SetActive("selectBg", true);
        Object.Stage.Tweens.Delay(Glowing, then, this).RealTime();
    }
}
