using Starstack.Tables;

namespace Starstack.Game;

/// <summary>One of a hero's four slots for equipment. A tap shows details of the piece, or what fits into an empty slot.</summary>
public sealed class EquipSlotItem : ScreenPart
{
    int heroId;
    EquipmentType kind;
    EquipmentObj? piece;

    /// <summary>Whether the player has something better for this slot.</summary>
    public bool isShowRedPoint { get; private set; }

    protected override void OnCreated() => Press("btnClick", OnPressed);

    public void UpdateUI(int hero, EquipmentType slot)
    {
        (heroId, kind) = (hero, slot);
        piece = Player.Worn(hero, (int)slot);
        SetActive("lock", !GameHelp.IsOpenFunctionPanelConfig(Openings.Equipment));
        SetActive("worn", piece != null);
        if (piece != null) Find<GearCell>("worn/parent").Show(piece.id, piece.lv, wearer: 0);
        isShowRedPoint = GameHelp.CanHeroEquipment(hero, slot) || GameHelp.CanEquipHigherTier(hero, (int)slot);
        SetActive("RedDot", isShowRedPoint || piece != null && GameHelp.CanEnhanceEquipment(piece.uid));
    }

    void OnPressed()
    {
        EventName.SortCombinShowTip.Raise();
        GameHelp.OpenFunctionPanelConfig(Openings.Equipment, () =>
        {
            GameHelp.HideChangeTips();
            if (piece != null)
                GameUIManager.Open(UIModule.HeroEquipInfoPanel,
                    new HeroEquipInfoPanel.OpenData(piece.uid, kind, heroId, IsShow: false, piece.id));
            else GameUIManager.Open(UIModule.HeroLevelEquipPanel, new HeroLevelEquipPanel.OpenData(0, heroId, kind));
        });
    }
}
