using System.Numerics;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Shows the pictures of buffs and shields on units. If several buffs of a unit have the same picture, it shows once.</summary>
public sealed class BuffEffectManager : Singleton<BuffEffectManager>
{
    const int Shield = 151;

    static string ShieldPicture => sundry.Get(Shield)?.parameter_2 ?? "";

    readonly Dictionary<(string Name, int UnitId), PlayedArt> shown = [];

    public void ShowEffect(buffEffectData look, Entity unit)
    {
        var (info, key, layer) = (unit.entityInfo, (look.buffName, unit.entityInfo.id), look.buff_layerOrder);
        if (info.modelRender is not { } figure || shown.ContainsKey(key)) return;
        var node = look.posType switch { 1 => info.spineGoBuffNode1, 2 => info.spineGoBuffNode2, _ => info.spineGoBuffNode3 };
        if (node == null || Fight.Current.Picture.Show(look.buffName, default, figure.Order + layer, Vector3.One) is not { } art) return;
        art.AttachTo(node, figure, layer);
        (art.Object.LocalPosition, art.Object.LocalScale) = (look.buff_offset, new Vector3(look.buff_scale));
        shown[key] = art;
    }

    /// <summary>Shows or hides the picture of a skill's shield.</summary>
    public void ShowShield(Entity unit, bool value)
    {
        if (value) ShowEffect(new buffEffectData { buffName = ShieldPicture }, unit);
        else Release(ShieldPicture, unit);
    }

    /// <summary>Removes a picture from a unit once the last thing that it stands for has ended.</summary>
    public void Release(string name, Entity unit)
    {
        bool hasShield = name == ShieldPicture && unit.entityInfo.baseAtrribute.shieldValue > 0;
        if (!hasShield && !unit.charSkillSystem.Shows(name)) ClearBuffEffect(name, unit.entityInfo.id);
    }

    public void ClearBuffEffect(string name, int unitId)
    {
        if (shown.Remove((name, unitId), out var art)) art.End();
    }

    public override void Dispose()
    {
        foreach (var art in shown.Values) art.End();
        shown.Clear();
    }
}
