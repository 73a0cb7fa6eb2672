using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// What a hero wears in one slot, and below that, all pieces that fit there, even if others wear them. A chosen piece flies up to the
/// hero, and the old one down to the rest. This file: what is shown and what is asked of the server; the other: how pieces move.
/// </summary>
public sealed partial class HeroLevelEquipPanel : BasePannel<HeroLevelEquipPanel.OpenData>
{
    /// <summary>What the equipment screen is opened with: a hero's slot and what is worn there, 0 for nothing.</summary>
    public sealed record OpenData(long CurrentUid, int HeroId, EquipmentType Type);

    UICircularScrollView list = null!;
    ScrollArea scroll = null!;
    Toggle others = null!;

    /// <summary>The colour behind a hero whose slot is empty.</summary>
    Color bare;
    EquipmentType slot;

    /// <summary>The pieces in the list.</summary>
    List<EquipmentObj> pieces = [];

    /// <summary>The piece that the hero is about to wear. Until it is put on, answers to earlier requests change nothing here.</summary>
    EquipmentObj? coming;
    bool changed;

    EquipmentObj? Worn => Player.Worn(Data.HeroId, (int)slot);

    protected override void OnCreated()
    {
        (list, scroll) = (FindUICircularScrollView("noEquipList"), Find<ScrollArea>("noEquipList"));
        list.Init<EquipInfoItem>((row, i) =>
        {
            row.Pressed = PutOn;
            row.UpdateUI(pieces[i], Worn, pieces[i] == GameHelp.FindBetterPiece(Data.HeroId, (int)slot));
        });
        bare = FindImage("stage/mask/colour").Color;
        others = FindToggle("btnSelect");
        others.Changed.Add(on =>
        {
            if (IsBusy) others.SetSilently(!on);
            else ShowSlot(slot);
        });
        Press("btnClose", OnClose);
        Press("btnLeft", () => Step(-1));
        Press("btnRight", () => Step(1));
        Press("equipInfoItem/worn/btnEquip", TakeOff);
        Press("equipInfoItem/notEquip/btnAdd", Fill);
        // A swap also dresses another hero, which doesn't concern this screen.
        Hear(EventName.EquipmentEquipSuccess, asked =>
        {
            if (asked.hero_id == Data.HeroId) OnChanged();
        });
        Hear(EventName.EquipmentUnEquipSuccess, () =>
        {
            if (coming == null) OnChanged();
        });
        HearRefused<SendEquipmentEquipInfo>(_ => GiveUp());
        HearRefused<SendEquipmentUnEquipInfo>(_ => GiveUp());
        Hear(EventName.UpdateAllEquipment, () =>
        {
            if (!IsBusy) Refresh();
        });
    }

    public override void OnEnable()
    {
        (coming, changed) = (null, false);
        HeroFigures.Show(Find<ScreenSkeleton>("stage/mask/stand/hero"), Data.HeroId);
        ShowNew(Data.Type == EquipmentType.None ? EquipmentType.Weapon : Data.Type);
    }

    public override void OnDisable()
    {
        Settle();
        if (changed) EventName.UpdateEquipmentHeroLevelUpList.Raise();
    }

    /// <summary>Shows another slot, at first with other heroes' pieces in the list.</summary>
    void ShowNew(EquipmentType next)
    {
        others.SetSilently(true);
        ShowSlot(next);
    }

    void ShowSlot(EquipmentType next)
    {
        slot = next;
        Settle();
        list.ResetContentRect();
        Refresh();
    }

    /// <summary>Cycles through the hero's slots.</summary>
    void Step(int way)
    {
        const int Last = (int)EquipmentType.Boots;
        if (!IsBusy) ShowNew((EquipmentType)(((int)slot - 1 + way + Last) % Last + 1));
    }

    void Refresh()
    {
        var worn = Worn;
        pieces = [.. Player.allPropsInfoDic.GetValueOrDefault(slot, []).Where(piece => piece != worn && (others.IsOn || piece.hero_id == 0))
            .OrderByDescending(piece => (EquipmentHelp.Worth(piece).Quality, piece.lv, piece.id))];
        list.ShowListKeepPosition(pieces.Count);
        SetActive("txtTip", pieces.Count == 0);
        SetActive("equipInfoItem/worn", worn != null);
        SetActive("equipInfoItem/notEquip", worn == null);
        onHero = worn?.uid ?? 0;
        FindImage("stage/mask/colour").Color = worn == null
            ? bare : Color.Parse(quality_res.Get(item.Get(worn.id)?.quality ?? 0)?.color_parameter ?? "white");
        if (worn == null) return;
        Find<GearCell>("equipInfoItem/worn/place/prop").Show(worn.id, worn.lv, wearer: 0);
        SetText("equipInfoItem/worn/txtWeaponName", GameHelp.GetItemName(worn.id));
        FindGo("equipInfoItem/worn/gains")
            .ShowCells<EquipAttributeBar, GearGain>(GearGain.Of(worn.id, worn.lv), (bar, gain) => bar.UpdateUI(gain));
    }

    /// <summary>Fills an empty slot with the best spare piece, or shows where to get one.</summary>
    void Fill()
    {
        if (GameHelp.FindBetterPiece(Data.HeroId, (int)slot) is { } best) PutOn(best);
        else if (equipment.All.FirstOrDefault(row => row.group == (int)slot) is { } simplest) GameHelp.OpenPropWherePanel(simplest.id);
    }

    // A piece is only ever in one place, so both the hero and the piece's wearer take theirs off first.
    void PutOn(EquipmentObj piece)
    {
        if (IsBusy) return;
        var (hero, group, worn, wearer) = (Data.HeroId, (int)slot, Worn, piece.hero_id);
        coming = piece;
        if (worn != null) Net.SendEquipmentUnEquip(group, hero);
        if (wearer != 0) Net.SendEquipmentUnEquip(group, wearer, forAnother: true);
        if (worn != null && wearer != 0) Net.SendEquipmentEquip(wearer, group, worn.uid);
        Net.SendEquipmentEquip(hero, group, piece.uid);
    }

    void TakeOff()
    {
        if (!IsBusy) Net.SendEquipmentUnEquip((int)slot, Data.HeroId);
    }

    void OnChanged()
    {
        (coming, changed) = (null, true);
        var (before, takenOff) = (Places(), onHero);
        Refresh();
        MoveFrom(before, takenOff);
        // Whoever is dressed here, the piece may have come from a hero of the line-up.
        Town.OpenHeroUpFireText(FireTextPanel.Foot);
    }

    /// <summary>Shows the current state after a step was refused or lost.</summary>
    void GiveUp()
    {
        coming = null;
        Refresh();
    }
}
