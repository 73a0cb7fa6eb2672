using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Turns a piece into a better one. The first piece tapped goes onto the table. What to feed it with is chosen for the
/// player, who can change that by further taps. This file has the list and its tabs, the other the table.
/// </summary>
public sealed partial class HeroEquipmentWorkshopPanel : BasePannel
{
    /// <summary>
    /// What the equipment workshop is opened with: a piece, and the hero whose pieces the tabs show. Without data it offers all
    /// pieces.
    /// </summary>
    public sealed record OpenData(long Uid, int HeroId);

    // Names of the sort orders, and answers to taps
    const int ByQuality = 3211, ByLevel = 3214, PutSomethingIn = 3523, WearFirst = 3556, ChooseFirst = 3558, VeryBest = 3571,
        TooLittle = 3572, IsEnough = 3580;

    const double Flying = 0.25;

    /// <summary>The tabs in the order of <see cref="EquipmentType"/>.</summary>
    static readonly string[] Tabs = ["weaponTab", "glovesTab", "armorTab", "bootsTab"];

    UICircularScrollView list = null!;
    List<EquipmentObj> rows = [];
    EquipmentType slot;
    bool byLevel, flies;

    /// <summary>The hero whose pieces the tabs show; 0 if the player chooses pieces from the list.</summary>
    int hero;

    protected override void OnCreated()
    {
        list = FindUICircularScrollView("synthesisScrollView");
        list.Init<EquipmentLIstProp>((cell, i) =>
        {
            var piece = rows[i];
            cell.Tapped = OnCell;
            cell.UpdateUI(piece, meal?.Has(piece) == true, meal?.Scrolls ?? 0);
        });
        foreach (var (i, tab) in Tabs.Index())
            Tab("tabList/" + tab, () => OpenTab((EquipmentType)(i + 1), hero == 0 ? 0 : GameHelp.GetHeroEquipmentUid(hero, i + 1)));
        Press("btnClose", OnClose);
        Press("btnSort", () =>
        {
            byLevel = !byLevel;
            ShowRows();
        });
        // A hero's piece stays on the table; others are taken back.
        Press("target", () =>
        {
            if (hero == 0 && meal != null)
            {
                EventName.EquipmentSynthesisItemRemove.Raise(meal.Target.uid);
                PutOnTable(null);
            }
            else ShowDetails(meal?.Target.id ?? 0);
        });
        Press("result", () => ShowDetails(meal?.Result ?? 0));
        Press("buttons/btnSelectAll", FillIn);
        Press("buttons/btnSynthetic", Combine);
        Hear(EventName.EquipmentSynthesisSuccess, OnCombined);
        HearRefused<SendEquipmentSynthesisInfo>(_ => ShowTable());
        // Pieces may be won, taken apart or bought while this shows.
        Hear([EventName.AddEquipment, EventName.RemoveEquipment], ShowRows);
        Hear(EventName.UpdateAllEquipment, () => PutOnTable(Player.Piece(meal?.Target.uid ?? 0)));
    }

    void ShowDetails(int piece)
    {
        if (piece != 0) GameHelp.ShowPropTip(piece, meal!.Target.lv);
        else GameHelp.ShowTip(FindTextMeshPro("txtTip").Text);
    }

    public override void OnInitData(object? datas)
    {
        (byLevel, flies) = (false, false);
        var open = datas as OpenData;
        hero = open?.HeroId ?? 0;
        var piece = Player.Piece(open?.Uid ?? 0);
        var tab = (EquipmentType)(equipment.Get(piece?.id ?? 0)?.group ?? (int)EquipmentType.Weapon);
        FindToggle("tabList/" + Tabs[(int)tab - 1]).SetSilently(true);
        OpenTab(tab, piece?.uid ?? 0);
    }

    public override void OnDisable()
    {
        Land();
        EventName.UpdateEquipmentHeroLevelUpList.Raise();
    }

    void OpenTab(EquipmentType tab, long uid)
    {
        Land();
        slot = tab;
        list.ResetContentRect();
        PutOnTable(Player.Piece(uid));
    }

    // The list: pieces that could become better, or what the one on the table can be fed with
    void ShowRows()
    {
        rows = meal == null && hero != 0 ? [] : [.. Sorted(Player.equipmentInfo.equipment_obj_list.Values.Where(piece => Fits(piece)))];
        if (meal != null && GameHelp.GetPropNum(meal.Scroll) > 0) rows.Insert(0, new EquipmentObj { id = meal.Scroll });
        list.ShowListKeepPosition(rows.Count);
        SetActive("empty", rows.Count == 0);
        Say("btnSort/across/txtSort", byLevel ? ByLevel : ByQuality);
    }

    bool Fits(EquipmentObj piece) => equipment.Get(piece.id)?.group == (int)slot && equipment_synthesis.Get(piece.id) != null
        && (meal == null || piece is { hero_id: 0, is_locked: false } && piece.uid != meal.Target.uid
            && (hero != 0 || EquipmentHelp.IsFoodFor(piece, meal.Target)));

    IEnumerable<EquipmentObj> Sorted(IEnumerable<EquipmentObj> pieces) => pieces.OrderByDescending(piece =>
    {
        var (quality, stars) = EquipmentHelp.Worth(piece);
        return byLevel ? (piece.lv, quality, stars, piece.uid) : (quality, stars, piece.lv, piece.uid);
    });

    void OnCell(EquipmentLIstProp cell)
    {
        // The very best can't be fed.
        if (flies || meal is { Result: 0 }) return;
        (meal?.Has(cell.EquipmentObj) == true ? EventName.EquipmentSynthesisListSelfItemRemove : EventName.EquipmentSynthesisSelectItem)
            .Raise(cell);
        if (meal == null) Fly(cell);
        else Feed(cell.EquipmentObj);
    }

    /// <summary>Makes the tapped piece fly onto the table.</summary>
    void Fly(EquipmentLIstProp cell)
    {
        flies = true;
        var (copy, piece) = (Find<GearCell>("flying"), cell.EquipmentObj);
        copy.Show(piece.id, piece.lv, piece.hero_id);
        copy.Object.Position = cell.Object.Position + new Vector3(cell.Object.Box.Width / 2, -cell.Object.Box.Height / 2, 0);
        copy.Object.Active = true;
        copy.Object.MoveTo(FindGo("target").Position, Flying).Ease(Ease.Linear).OnDone(() =>
        {
            Land();
            PutOnTable(piece);
        });
    }

    void Land()
    {
        flies = false;
        FindGo("flying").KillTweens();
        SetActive("flying", false);
    }
}
