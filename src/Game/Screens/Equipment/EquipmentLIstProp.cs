using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A cell of the equipment workshop's list: a piece, or the scrolls that count as experience.</summary>
public sealed class EquipmentLIstProp : GearCell
{
    public EquipmentObj EquipmentObj { get; private set; } = null!;

    public Action<EquipmentLIstProp>? Tapped { get; set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        Press(() => Tapped?.Invoke(this));
    }

    /// <param name="used">How many scrolls are chosen.</param>
    public void UpdateUI(EquipmentObj piece, bool isReceived, int used)
    {
        EquipmentObj = piece;
        Show(piece.id, piece.lv, piece.hero_id);
        Locked = piece.is_locked;
        Chosen = isReceived;
        int owned = GameHelp.GetPropNum(piece.id);
        Count = piece.uid != 0 ? null
            : used > 0 ? $"{used}/{owned.ToFormattedString()}"
            : owned.ToFormattedString();
    }
}
