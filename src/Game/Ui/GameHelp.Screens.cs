using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

// What screens share: models, places, the player's region.
public static partial class GameHelp
{
    /// <summary>A new figure for a screen, by the path of its model; null without one.</summary>
    public static SceneObject? LoadUISpineObj(string modelRes)
    {
        if (ResManager.Instance.LoadSkeletonDataAsset(modelRes) is not { } looks) return null;
        var figure = new SceneObject(looks.Name);
        figure.Add<ScreenSkeleton>().Data = looks;
        return figure;
    }

    /// <summary>Closes a fight's screens about a piece of gear and about a unit.</summary>
    public static void CloseEquipmentTips()
    {
        GameUIManager.Close(UIModule.WeapenAllTipsPannel);
        GameUIManager.Close(UIModule.FireInfoPanel);
    }

    /// <summary>The place in the world that lies under a node of a screen.</summary>
    public static Vector3 UIToWorldPosition(SceneObject node) => CameraManager.Instance.GetMainCamera().ScreenToWorld(node.Position);

    /// <summary>The point in a node's own space that lies under a pixel of the screen.</summary>
    public static Vector2 ScreenPointToUILocalPoint(SceneObject parent, Vector2 screen) =>
        parent.Box.TryPoint(screen, null, out var local) ? local : default;

    /// <summary>The point in a node's own space that lies in the screen's lower left corner.</summary>
    public static Vector2 UIPositionToScreenPosition(SceneObject node) => ScreenPointToUILocalPoint(node, default);

    /// <summary>The player's region for prices, fixed for the whole run.</summary>
    public static DeviceRegion GetDeviceRegion()
    {
        if (State.deviceRegion == DeviceRegion.None)
            State.deviceRegion = Stage.Current.Device.Region.ToUpperInvariant() switch
            {
                "CN" => DeviceRegion.MainlandChina,
                "TW" => DeviceRegion.Taiwan,
                _ => DeviceRegion.Other,
            };
        return State.deviceRegion;
    }
}
