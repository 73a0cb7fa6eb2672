using Starstack.Tables;

namespace Starstack.Game;

/// <summary>An attribute with what a piece adds to it: the word "gain" of the templates.</summary>
public sealed class EquipAttributeBar : ScreenPart
{
    public void UpdateUI(GearGain gain, string sign = "")
    {
        var row = attribute_type.Get(gain.Attribute);
        SetSprite("icon", ConstConfig.DynamicImage + row?.equipment_res);
        Say("txtAttribute", row?.lang_id ?? 0);
        SetText("txtAttributeValue", sign + gain.Text);
    }
}
