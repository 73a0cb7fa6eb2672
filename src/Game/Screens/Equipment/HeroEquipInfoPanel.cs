using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// A piece that a hero wears: what it adds, what the next level costs, and the ways to change it. Other pieces can only be looked at.
/// </summary>
public sealed class HeroEquipInfoPanel : BasePannel<HeroEquipInfoPanel.OpenData>
{
    /// <summary>
    /// What gear details are opened with: a piece a hero wears or, with <paramref name="IsShow"/>, one that is only looked at.
    /// </summary>
    /// <param name="Uid">0 for a piece nobody owns yet, shown as <paramref name="ItemId"/> at <paramref name="Level"/>.</param>
    public sealed record OpenData(long Uid, EquipmentType Type, int HeroId, bool IsShow, int ItemId, int Level = 1);

    const int FirstSlotName = 152100;

    /// <summary>Where messages about values start.</summary>
    static readonly Vector2 AboveWindow = new(0, 730);

    Box window = null!;
    float fullHeight;

    EquipmentObj Piece => Player.Piece(Data.Uid) ?? new EquipmentObj { id = Data.ItemId, lv = Data.Level };

    protected override void OnCreated()
    {
        window = FindRectTransform("Root/bg");
        fullHeight = window.Height;
        Press(["blackBg", "Root/btnClose"], OnClose);
        Press("Root/btnUnlock", ToggleLock);
        Press("Root/btnList/btnEnhance", Strengthen);
        Press("Root/btnList/btnReplace", () =>
            LeaveFor(UIModule.HeroLevelEquipPanel, new HeroLevelEquipPanel.OpenData(Data.Uid, Data.HeroId, Data.Type)));
        Press("Root/btnList/btnSynthesis", () =>
            LeaveFor(UIModule.HeroEquipmentWorkshopPanel, new HeroEquipmentWorkshopPanel.OpenData(Data.Uid, Data.HeroId)));
        Press("Root/btnList/btnUnEquip", TakeOff);
        Hear(EventName.EquipmentEnhancingSuccess, OnStrengthened);
        Hear(EventName.EquipmentUnLock, piece => OnLockAnswered(piece.uid));
        Hear([EventName.PropChange, EventName.CoinChange], Refresh);
        HearRefused<SendEquipmentStrengthenInfo>(_ => Refresh());
        HearRefused<SendEquipmentLockedInfo>(asked => OnLockAnswered(asked.equipment_uid));
    }

    public override void OnEnable()
    {
        Refresh();
        ShowLock();
    }

    public override void OnDisable() => EventName.UpdateEquipmentHeroLevelUpList.Raise();

    void Refresh()
    {
        var (piece, look) = (Piece, Data.IsShow);
        var (row, goods) = (equipment.Get(piece.id) ?? new(), item.Get(piece.id) ?? new());
        SetText("Root/titleText", GameHelp.GetItemName(piece.id));
        FindImage("Root/bg1/mask/colour").Color = Color.Parse(quality_res.Get(goods.quality)?.color_parameter ?? "white");
        Find<GearCell>("Root/equipInfoItem/piece").Show(piece.id, level: 0, wearer: 0);
        SetText("Root/txtStrengthenLv", $"{piece.lv}/{row.strengthen_level_high}");
        Say("Root/txtWeaponName", FirstSlotName + (int)Data.Type);
        FindGo("Root/baseAttribute")
            .ShowCells<EquipAttributeBar, GearGain>(GearGain.Of(piece.id, piece.lv), (bar, gain) => bar.UpdateUI(gain, "+"));
        var lines = GameHelp.GetExtraAttribute(int.MaxValue, (int)Data.Type).Where(line => line.skill.Length > 0).Index();
        FindGo("Root/extraAttribute").ShowCells<EquipSkillBar, (int Number, equipment_skill Line)>(lines, (bar, entry) =>
            bar.UpdateUI(entry.Number, entry.Line, entry.Line.quality <= goods.quality));

        foreach (var part in (string[])["btnClose", "btnUnlock", "btnList", "bg1/mask/wearer"]) SetActive("Root/" + part, !look);
        SetActive("Root/txtTip", look);
        // Details that are only looked at leave the screen behind them in view. Others cover it.
        SetActive("place", !look);
        window.Height = fullHeight - (look ? 304 : 0);
        if (look) return;
        HeroFigures.Show(Find<ScreenSkeleton>("Root/bg1/mask/wearer/stand/hero"), Data.HeroId);
        ShowPrice(piece, isTop: piece.lv >= row.strengthen_level_high);
        SetActive("Root/btnList/btnReplace/RedDot", GameHelp.CanEquipHigherTier(Data.HeroId, (int)Data.Type));
    }

    void ShowLock() => ShowLock(Piece.is_locked, isKnown: true);

    /// <summary>Updates the lock, unless the answer is about a piece that was shown before.</summary>
    void OnLockAnswered(long uid)
    {
        if (uid == Data.Uid) ShowLock();
    }

    /// <param name="isKnown">False until the server has answered.</param>
    void ShowLock(bool locked, bool isKnown)
    {
        SetSprite("Root/btnUnlock/lock", ConstConfig.iconRoot + (locked ? "lock" : "unlock"));
        FindButton("Root/btnUnlock").Interactable = isKnown;
    }

    void ShowPrice(EquipmentObj piece, bool isTop)
    {
        FindButton("Root/btnList/btnEnhance").Interactable = true;
        SetActive("Root/btnList/btnEnhance/txtLimitTip", isTop);
        SetActive("Root/btnList/btnEnhance/RedDot", GameHelp.CanEnhanceEquipment(piece.uid));
        SetActive("Root/btnList/btnEnhance/money", !isTop);
        if (!isTop)
            FindGo("Root/btnList/btnEnhance/money").ShowCells<CostCell, itemInfo>(EquipmentPieces.Price(TableSet.Current, piece),
                (cell, cost) => cell.Show(cost, tellsOwned: true));
    }

    // What the buttons do
    void LeaveFor(ScreenName screen, object data)
    {
        GameHelp.HideChangeTips();
        GameUIManager.Open(screen, data);
        OnClose();
    }

    void Strengthen()
    {
        var piece = Piece;
        if (EquipmentPieces.ObstacleToStrengthening(TableSet.Current, piece, GameHelp.GetPropNum) is { } obstacle)
        {
            GameHelp.Explain(obstacle);
            return;
        }
        FindButton("Root/btnList/btnEnhance").Interactable = false;
        Net.SendEquipmentStrengthen(piece.uid);
    }

    void OnStrengthened()
    {
        Refresh();
        FindGo("Root/equipInfoItem").Celebrate();
        foreach (var light in Object.GetAllInChildren<FlowOnceWithDOTween>()) light.PlayFlowOnce();
        var (piece, tips) = (Piece, new List<string>());
        var (before, now) = (GearGain.Of(piece.id, piece.lv - 1), GearGain.Of(piece.id, piece.lv));
        for (int i = now.Count - 1; i >= 0; i--) tips.AddRange([now[i].Name, "+" + before[i].Text, "+" + now[i].Text]);
        GameHelp.ShowTip([.. tips], now.Count, AboveWindow);
        Town.OpenFireText(FireTextPanel.Foot);
    }

    void TakeOff()
    {
        Net.SendEquipmentUnEquip((int)Data.Type, Data.HeroId, isShown: true, isDownEquip: true);
        Player.TakeOff(Data.HeroId, (int)Data.Type);
        OnClose();
    }

    void ToggleLock()
    {
        bool locked = !Piece.is_locked;
        ShowLock(locked, isKnown: false);
        Net.SendEquipmentLock(Data.Uid, locked);
    }
}
