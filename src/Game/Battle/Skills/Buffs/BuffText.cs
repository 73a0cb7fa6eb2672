using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>For developers: a buff's name and how long it has been running, above the unit that has it. Several are stacked.</summary>
public sealed class BuffText : Component
{
    const float Line = 0.15f;

    BuffBase buff = null!;
    string name = "";

    /// <summary>Shows it in the developers' build. Destroy it with the buff.</summary>
    public static SceneObject? Show(BuffBase buff)
    {
        if (!State.isDebug || !Fight.Current.Picture.Seen || buff.ownerEntity.entityInfo.testBuffNode is not { } place) return null;
        if (ResManager.Instance.LoadRes(ConstConfig.WarResRoot + "testBuffNode") is not { } node) return null;
        node.SetParent(place);
        var text = node.Add<BuffText>();
        var row = buff.buffInfo;
        // Buffs that players never read about have no name of their own.
        (text.buff, text.name) =
            (buff, row.buff_name.Length > 0 ? row.buff_name : row.lang_id > 0 ? Text(row.lang_id) : buff.GetType().Name);
        text.OnFrame();
        return node;
    }

    protected override void OnFrame()
    {
        Object.LocalPosition = new Vector3(0, Line * Object.Index, 0);
        if (Object.GetInChildren<WorldLabel>() is { } label) label.Text = $"{name} {buff.CountTotalTime():0.0}";
    }
}
