using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A piece a hero could wear, compared with the one worn now.</summary>
public sealed class EquipInfoItem : ScreenPart
{
    const int Wear = 3019, Change = 3514;

    EquipmentObj piece = null!;

    public Action<EquipmentObj>? Pressed { get; set; }

    protected override void OnCreated() => Press("btnEquip", () => Pressed?.Invoke(piece));

    /// <param name="worn">What the hero wears in this slot.</param>
    /// <param name="isBest">The best spare piece, and better than the worn one.</param>
    public void UpdateUI(EquipmentObj piece, EquipmentObj? worn, bool isBest)
    {
        this.piece = piece;
        FindGo("place/prop").Active = true;
        Find<GearCell>("place/prop").Show(piece.id, piece.lv, wearer: 0);
        SetText("names/txtWeaponName", GameHelp.GetItemName(piece.id));
        SetActive("better", isBest);
        SetActive("names/equipName", piece.hero_id != 0);
        if (piece.hero_id != 0)
        {
            SetSprite("names/equipName/face/mask/cat", HeroCell.Face(piece.hero_id));
            SetText("names/equipName/txtHeroName", GameHelp.GetItemName(piece.hero_id));
        }
        var before = worn == null ? [] : GearGain.Of(worn.id, worn.lv);
        FindGo("gains").ShowCells<EquipAttributeBar, GearGain>(GearGain.Of(piece.id, piece.lv), (bar, gain) =>
        {
            bar.UpdateUI(gain);
            bar.FindTextMeshPro("txtAttributeValue").Color = gain.Value > before.Find(old => old.Attribute == gain.Attribute).Value
                ? Inks.Green : Inks.Brown;
        });
        Say("btnEquip/text", worn == null ? Wear : Change);
    }
}
