using Starstack.Tables;

namespace Starstack.Game;

/// <summary>An attribute of the hero in focus, with its name and picture.</summary>
public sealed class AttributeDetaiCell : ScreenPart
{
    const int Range = 3018;

    /// <summary>What a cell of the template shows by itself: one of the basic attributes, or the hero's range.</summary>
    public AttributesType AttributesType;

    static int HeroId => State.heroIdLvAndQuality;

    /// <summary>A basic attribute: a whole number, or the speed in percent.</summary>
    public void UpdateBaseUI(HeroAttributes strength)
    {
        if (cat.Get(HeroId) is not { } hero) return;
        if (AttributesType == AttributesType.none) Show(null, hero.normal_atk_range);
        else if (AttributesType == AttributesType.atkSpeed) Show(AttributesType, $"{MathF.Round(strength[AttributesType] * 100)}%");
        else Show(AttributesType, ((int)MathF.Round(strength[AttributesType])).ToFormattedString());
    }

    /// <summary>Any other one: defences are numbers, all the rest are rates.</summary>
    public void UpdateUI(AttributesType attribute)
    {
        bool isOwned = Player.GetCatData(HeroId) != null;
        float value = isOwned ? TownDataManger.ReturnFireNumText(attribute) : 0;
        Show(attribute, isOwned && attribute is AttributesType.physicalDefense or AttributesType.magicDefense ? $"{value}" : $"{GameHelp.RoundToTwoDecimals(value * 100)}%");
    }

    /// <summary>One as the server knows it.</summary>
    public void UpdateSevenUI(iikv known) => Show((AttributesType)known.key, $"{known.value}");

    void Show(AttributesType? attribute, string value)
    {
        var row = attribute is { } known ? attribute_type.Get((int)known) : null;
        if (row != null) SetSprite("icon", ConstConfig.attributeIconRoot + row.res);
        Say("typeText", row?.lang_id ?? Range);
        SetText("typeNumText", value);
    }
}
