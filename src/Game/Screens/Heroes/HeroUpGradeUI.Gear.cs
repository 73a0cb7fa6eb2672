using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What the hero wears, and the button that puts on the best spare pieces, or takes everything off.</summary>
public sealed partial class HeroUpGradeUI
{
    const int DressUp = 3564, Undress = 3565, NothingFits = 3566;
    static readonly EquipmentType[] Slots = [EquipmentType.Weapon, EquipmentType.Gloves, EquipmentType.Armor, EquipmentType.Boots];

    /// <summary>Whether the hero has an empty slot, or could wear a better spare piece.</summary>
    bool WantsMore =>
        Slots.Any(slot => GameHelp.GetHeroEquipmentUid(hero.id, (int)slot) == 0 || GameHelp.FindBetterPiece(hero.id, (int)slot) != null);

    void ShowEquipment()
    {
        bool shows = CanChange && page == Page.Level && GameHelp.ShowFunctionPanelConfig(Openings.Equipment);
        SetActive("topHero/equitPanel", shows);
        SetActive("topHero/autoEquip", shows && GameHelp.IsOpenFunctionPanelConfig(Openings.Equipment));
        if (!shows) return;
        var cells = FindGo("topHero/equitPanel")
            .ShowCells<EquipSlotItem, EquipmentType>(Slots, (cell, slot) => cell.UpdateUI(hero.id, slot));
        bool dresses = WantsMore;
        Say("topHero/autoEquip/txtAutoEquip", dresses ? DressUp : Undress);
        SetActive("topHero/autoEquip/RedDot", dresses && cells.Exists(cell => cell.isShowRedPoint));
    }

    void OnAutoEquip()
    {
        HideTips();
        var before = Values;
        bool dresses = WantsMore, changed = false;
        foreach (var slot in Slots) changed |= dresses ? Dress((int)slot) : TakeOff((int)slot);
        if (!changed)
        {
            if (dresses) GameHelp.ShowTip(NothingFits);
            return;
        }
        if (dresses) GameSound.PlaySound(SoundIds.GearPutOn);
        ShowRise(before);
        Refresh(counts: true);
        Town.OpenFireText();
        if (dresses) EventName.completeGuide.Raise(LessonAct.DressHero);
    }

    /// <summary>Puts the best spare piece on, if it is better.</summary>
    bool Dress(int slot)
    {
        if (GameHelp.FindBetterPiece(hero.id, slot) is not { } better) return false;
        TakeOff(slot);
        Net.SendEquipmentEquip(hero.id, slot, better.uid, isShown: true);
        Player.PutOn(hero.id, slot, better.uid);
        return true;
    }

    bool TakeOff(int slot)
    {
        if (GameHelp.GetHeroEquipmentUid(hero.id, slot) == 0) return false;
        Net.SendEquipmentUnEquip(slot, hero.id, isShown: true);
        return Player.TakeOff(hero.id, slot);
    }
}
