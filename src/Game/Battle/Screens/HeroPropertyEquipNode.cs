using Starstack.Tables;

namespace Starstack.Game;

/// <summary>One of a cat's places for gear. Shows the piece and a button that takes it off, or says that the place is empty.</summary>
public sealed class HeroPropertyEquipNode : ScreenPart
{
    Entity? cat;
    EquipInfo? piece;

    protected override void OnCreated() => Press("trueHasWeapen/takeOffBtn", () =>
    {
        GameSound.PlaySound(SoundIds.Tap);
        if (cat != null && piece != null) GameEquipManager.instance.OnTakeOffEquip(cat, piece);
    });

    public void SetEquip(Entity unit, EquipInfo? gear)
    {
        (cat, piece) = (unit, gear);
        SetActive("trueHasWeapen", gear != null);
        SetActive("nullWeapenText", gear == null);
        if (gear is not { info: { } row }) return;
        Find<ItemCell>("trueHasWeapen/heroProps").Show(gear.itemInfo.id);
        // Without a shelf there is nowhere to put a piece that is taken off.
        SetActive("trueHasWeapen/takeOffBtn", Levels.plan.HasShelf);
        SetText("trueHasWeapen/weapenNameText", GameHelp.GetItemName(gear.itemInfo.id));
        SetText("trueHasWeapen/weapenDes", SkillHelp.GetWeapenDes(gear.equipSkillIds, row).TrimEnd());
        SetText("trueHasWeapen/weapenPercentText", $"{row.props.At(1) / 100f:0.##}%");
        SetSprite("trueHasWeapen/weapenicon", ConstConfig.attributeIconRoot + attribute_type.Get(row.props.At(0))?.res);
    }
}
