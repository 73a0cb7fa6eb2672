using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>How a piece on the shelf looks.</summary>
public sealed class EquipNode : Component
{
    /// <summary>Shortens the pulse of its light while the player holds a matching piece.</summary>
    const float Beating = 0.4f;

    public WorldSprite icon = null!, iconBg = null!;
    public BreathingEffect light = null!;

    public EquipInfo equipInfo { get; private set; } = null!;

    /// <summary>Whether it is merging, or flying to its wearer: nothing else may use it then.</summary>
    public bool isCombineing;

    /// <summary>Shows a new piece on the shelf, where it pops up.</summary>
    public void Appear(EquipInfo piece)
    {
        equipInfo = piece;
        UpdateIcon();
        Object.Active = true;
        Object.LocalPosition = AreaManager.instance.GetLandTilePosition(piece.landId);
        SetOrder();
        if (!Fight.Current.Picture.Seen) return;
        Object.LocalScale = new Vector3(0.3f);
        Object.ScaleTo(1, 0.35).Ease(Ease.OutBack);
    }

    public void UpdateIcon()
    {
        icon.Sprite = ResManager.Instance.LoadSprite(ConstConfig.iconRoot + equipInfo.itemInfo.icon);
        iconBg.Object.Active = equipInfo.info?.shadow_res is { Length: > 0 };
        if (iconBg.Object.Active) iconBg.Sprite = ResManager.Instance.LoadSprite(equipInfo.info!.shadow_res);
    }

    /// <summary>Flies to its place on the shelf.</summary>
    public void GoHome()
    {
        var from = Object.Position;
        Object.KillTweens();
        Object.LocalPosition = AreaManager.instance.GetLandTilePosition(equipInfo.landId);
        SetOrder();
        if (Object.FlyFrom(from) is not { } flight) return;
        SetOrder(GameGlobalVar.dragRenderSort);
        flight.OnDone(SetOrder);
    }

    public void SetOrder() => SetOrder(GameHelp.GetOrder(equipInfo.landId));

    public void SetOrder(int order) => (iconBg.Order, icon.Order) = (order, order + 1);

    /// <summary>Shows that the finger picks it up.</summary>
    public void Lift()
    {
        Object.Lift();
        SetOrder(WorldVisual.AboveScreens);
    }

    /// <summary>Lights it up while there is a match for it.</summary>
    public void ShowMatch(bool shown)
    {
        if (light.Object.Active == shown) return;
        light.Object.Active = shown;
        if (shown) light.OnRun();
    }

    /// <summary>Makes its light pulse faster while the player holds a matching piece.</summary>
    public void PulseFaster(bool on)
    {
        light.speedMultiple = on ? Beating : 1;
        if (light.Live) light.OnRun();
    }
}
