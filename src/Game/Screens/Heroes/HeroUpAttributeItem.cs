using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A value before and after a rise: the word "value-change" of the templates.</summary>
public sealed class HeroUpAttributeItem : ScreenPart
{
    /// <summary>Shows an attribute with two whole numbers.</summary>
    public void UpdateUI(AttributesType attribute, int value, int after) =>
        UpdateUI(attribute, value.ToFormattedString(), after.ToFormattedString());

    /// <summary>Shows an attribute with two fractions.</summary>
    public void UpdateUI(AttributesType attribute, float value, float after) => UpdateUI(attribute, Share(value), Share(after));

    public void UpdateUI(string name, string? value, string? after, string icon = "")
    {
        if (icon.Length > 0) SetSprite("HpImage", icon);
        SetText("hpNameText", name);
        SetText("hpNumText", value ?? "");
        SetText("hpLevelUpText", after ?? "");
    }

    /// <summary>Whether to show an arrow and the value after the rise.</summary>
    public bool Rises
    {
        set
        {
            SetActive("arrow", value);
            SetActive("hpLevelUpText", value);
        }
    }

    /// <summary>Shows an attribute with two values as text.</summary>
    public void UpdateUI(AttributesType attribute, string value, string after)
    {
        var row = attribute_type.Get((int)attribute);
        UpdateUI(Text(row?.lang_id ?? 0), value, after, ConstConfig.ImageHeroLevelRoot + row?.hero_level_up_res);
    }

    static string Share(float value) => "+" + Rates.Percent(Goods.Rounded(value * 10000));
}
