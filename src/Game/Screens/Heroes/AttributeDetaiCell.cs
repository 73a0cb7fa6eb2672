using Starstack.Tables;

namespace Starstack.Game;

/// <summary>An attribute of the hero in focus, with its name and picture.</summary>
public sealed class AttributeDetaiCell : ScreenPart
{
    const int Range = 3018;

    /// <summary>Set in the template for cells that show a basic attribute, except the one for the hero's range.</summary>
    public AttributesType AttributesType;

    /// <summary>Shows a basic attribute as on the hero's own page: a whole number, or attack speed in percent.</summary>
    public void UpdateBaseUI(cat hero, HeroAttributes strength)
    {
        var shown = Player.HeroShown(hero);
        int Value() => strength.At(shown.lv, shown.quality, AttributesType);
        switch (AttributesType)
        {
            case AttributesType.none: Show(null, hero.normal_atk_range); break;
            case AttributesType.moveSpeed: Show(AttributesType, ((int)MathF.Round(strength[AttributesType])).ToFormattedString()); break;
            case AttributesType.atkSpeed: Show(AttributesType, $"{Value()}%"); break;
            default: Show(AttributesType, Value().ToFormattedString()); break;
        }
    }

    /// <summary>Shows any other attribute: defences are numbers, the rest are rates.</summary>
    public void UpdateUI(AttributesType attribute)
    {
        bool isOwned = Player.Hero(cat.Get(State.heroIdLvAndQuality)?.Self ?? 0) != null;
        float value = isOwned ? TownDataManger.ReturnFireNumText(attribute) : 0;
        Show(attribute, isOwned && attribute is AttributesType.physicalDefense or AttributesType.magicDefense
            ? $"{value}" : $"{GameHelp.RoundToTwoDecimals(value * 100)}%");
    }

    /// <summary>Shows an attribute as the server knows it.</summary>
    public void UpdateSevenUI(iikv known) => Show((AttributesType)known.key, $"{known.value}");

    void Show(AttributesType? attribute, string value)
    {
        var row = attribute is { } known ? attribute_type.Get((int)known) : null;
        if (row != null) SetSprite("icon", ConstConfig.attributeIconRoot + row.res);
        Say("typeText", row?.lang_id ?? Range);
        SetText("typeNumText", value);
    }
}
