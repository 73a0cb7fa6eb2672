using Starstack.Tables;
using static Starstack.Tables.Protocol;

namespace Starstack.Server;

/// <summary>Equipment, piece by piece.</summary>
sealed class Gear : Feature
{
    public List<EquipmentObj> pieces = [];
    public long last;

    [Handles(HeroEquip.proto_mod, HeroEquip.proto_equipment_get_info)]
    EquipmentInfo Info() => new()
    {
        equipment_obj_list = pieces,
        hero_equip_obj_list = [.. pieces.Where(piece => piece.hero_id != 0).GroupBy(piece => piece.hero_id, Worn)],
    };

    HeroEquipObj Worn(int hero, IEnumerable<EquipmentObj> pieces) => new()
    {
        hero_id = hero,
        group_list = [.. pieces.Select(piece => new iIntkv { value = piece.uid, key = SlotOf(piece) })],
    };

    int SlotOf(EquipmentObj piece) => Tables.Get<equipment>(piece.id)!.group;

    /// <summary>A free piece takes the place of the one that the hero wears there.</summary>
    [Handles(HeroEquip.proto_mod, HeroEquip.proto_equipment_equip)]
    void PutOn(SendEquipmentEquipInfo ask)
    {
        Refuse.Unless(Player.Get<Functions>().IsOpen(Openings.Equipment), Refusal.Locked);
        Refuse.Unless(Player.Get<Heroes>().Has(ask.hero_id), Refusal.Unknown);
        var piece = pieces.Find(piece => piece.uid == ask.equipment_uid).OrUnknown();
        Refuse.Unless(SlotOf(piece) == ask.group_id, Refusal.NotPossible);
        Refuse.Unless(piece.hero_id == 0 || piece.hero_id == ask.hero_id, Refusal.AlreadyTaken);
        TakeOff(new(ask.hero_id, ask.group_id));
        piece.hero_id = ask.hero_id;
    }

    [Handles(HeroEquip.proto_mod, HeroEquip.proto_equipment_unequip)]
    void TakeOff(SendEquipmentUnEquipInfo ask)
    {
        foreach (var piece in pieces)
            if (piece.hero_id != 0 && piece.hero_id == ask.hero_id && SlotOf(piece) == ask.group_id) piece.hero_id = 0;
    }

    /// <summary>Free pieces become scrolls, and so does what their levels have cost.</summary>
    [Handles(HeroEquip.proto_mod, HeroEquip.proto_equipment_decomposition)]
    EquipmentDecompositionItems TakeApart(Equipmentdecomposition ask)
    {
        var gone = (ask.equipment_uid_list ?? []).Distinct().Select(uid => pieces.Find(piece => piece.uid == uid).OrUnknown()).ToList();
        Refuse.Unless(gone.Count > 0 && gone.TrueForAll(piece => piece is { is_locked: false, hero_id: 0 }), Refusal.NotPossible);
        pieces.RemoveAll(gone.Contains);
        Player.Push(HeroEquip.proto_mod, HeroEquip.proto_equipment_remove_equipment_obj, new EquipmentRemoveInfo { equipment_uid_list = [.. gone.Select(piece => piece.uid)] });
        var gain = Goods.Merged(gone.SelectMany(Worth));
        Player.Give(gain, Source.TakenApart);
        return new() { item_list = gain };
    }

    IEnumerable<itemInfo> Worth(EquipmentObj piece) =>
        [.. Goods.Of(Tables.Get<item>(piece.id)!.decomposition_obtain[..1]), .. Decomposition.EquipmentRefund(Tables.All<equipment_strengthen>(), SlotOf(piece), piece.lv)];

    public override bool Keeps(item goods) => goods.type == ItemTypes.Gear;

    public override int Owned(int id) => pieces.Count(piece => piece.id == id);

    /// <summary>Pieces come by their kind; they go one by one, by their own numbers.</summary>
    public override void Change(List<itemInfo> goods, int source)
    {
        foreach (var entry in goods)
        {
            Refuse.Unless(entry.num is > 0 and <= 1000 && Tables.Get<equipment>(entry.id) != null, Refusal.NotPossible);
            for (int i = 0; i < entry.num; i++)
            {
                var piece = new EquipmentObj { uid = ++last, id = entry.id, lv = 1 };
                pieces.Add(piece);
                Player.Push(HeroEquip.proto_mod, HeroEquip.proto_equipment_update_equipment_obj, new EquipmentUpdateInfo { equipment_obj = piece });
            }
        }
    }
}
