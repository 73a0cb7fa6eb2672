using Starstack.Tables;
using static Starstack.Tables.Protocol;

namespace Starstack.Server;

/// <summary>Equipment, piece by piece.</summary>
sealed class Gear : Feature
{
    public List<EquipmentObj> pieces = [];

    /// <summary>The number given last. Pieces and artifacts of a player never share one.</summary>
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

    EquipmentObj Find(long uid) => pieces.Find(piece => piece.uid == uid).OrUnknown();

    /// <summary>Puts a free piece on a hero, in place of the one worn in that slot.</summary>
    [Handles(HeroEquip.proto_mod, HeroEquip.proto_equipment_equip)]
    void PutOn(SendEquipmentEquipInfo ask)
    {
        RefuseUnlessOpen(Openings.Equipment);
        Refuse.Unless(Player.Get<Heroes>().Has(ask.hero_id), Refusal.Unknown);
        var piece = Find(ask.equipment_uid);
        Refuse.Unless(SlotOf(piece) == ask.group_id, Refusal.NotPossible);
        Refuse.Unless(piece.hero_id == 0 || piece.hero_id == ask.hero_id, Refusal.AlreadyTaken);
        TakeOff(new(ask.hero_id, ask.group_id));
        piece.hero_id = ask.hero_id;
        Player.Get<Tasks>().Reach(TaskEvent.EquipmentWorn, pieces.Count(worn => worn.hero_id != 0));
    }

    [Handles(HeroEquip.proto_mod, HeroEquip.proto_equipment_unequip)]
    void TakeOff(SendEquipmentUnEquipInfo ask)
    {
        foreach (var piece in pieces)
            if (piece.hero_id != 0 && piece.hero_id == ask.hero_id && SlotOf(piece) == ask.group_id) piece.hero_id = 0;
    }

    [Handles(HeroEquip.proto_mod, HeroEquip.proto_equipment_strengthen)]
    void Strengthen(SendEquipmentStrengthenInfo ask)
    {
        var piece = Find(ask.equipment_uid);
        Refuse.For(EquipmentPieces.ObstacleToStrengthening(Tables, piece, Player.Owned));
        Player.Pay(EquipmentPieces.Price(Tables, piece), SourceType.GearStrengthened);
        piece.lv++;
        PushPiece(piece);
    }

    /// <summary>
    /// Makes the first piece a better one, using up the others and scrolls. Refunds surplus experience, and the scrolls spent on
    /// the others' levels.
    /// </summary>
    [Handles(HeroEquip.proto_mod, HeroEquip.proto_equipment_synthesis)]
    void Merge(SendEquipmentSynthesisInfo ask)
    {
        Refuse.Unless(ask is { equipment_uid_list: [_, ..], consume_steel_num: >= 0 }, Refusal.NotPossible);
        var (piece, food) = (Find(ask.equipment_uid_list[0]), ask.equipment_uid_list.Skip(1).Distinct().Select(Find).ToList());
        Refuse.Unless(food.TrueForAll(fed => CanBeUsedUp(fed) && fed != piece && SlotOf(fed) == SlotOf(piece)), Refusal.NotPossible);
        List<itemInfo> scrolls = ask.consume_steel_num == 0
            ? [] : [new(EquipmentPieces.Scroll(Tables, piece.id).Id, ask.consume_steel_num)];
        int experience = EquipmentPieces.Experience(Tables, food.Select(fed => fed.id), scrolls);
        Refuse.For(EquipmentPieces.ObstacleToMerging(Tables, piece.id, experience, Player.Owned));
        var step = Tables.Get<equipment_synthesis>(piece.id)!;
        Player.Pay([.. Goods.Of(step.item_consume[..1]), .. scrolls], SourceType.GearMerged);
        Player.Give(EquipmentPieces.Refund(Tables, piece.id, experience, food), SourceType.GearMerged);
        Remove(food);
        piece.id = step.equip_finish;
        PushPiece(piece);
    }

    [Handles(HeroEquip.proto_mod, HeroEquip.proto_equipment_lock)]
    void Lock(SendEquipmentLockedInfo ask) => Find(ask.equipment_uid).is_locked = ask.is_locked;

    /// <summary>Turns free pieces into scrolls, and gives back those spent on their levels.</summary>
    [Handles(HeroEquip.proto_mod, HeroEquip.proto_equipment_decomposition, Part = Openings.Bag)]
    EquipmentDecompositionItems TakeApart(Equipmentdecomposition ask)
    {
        var gone = (ask.equipment_uid_list ?? []).Distinct().Select(Find).ToList();
        Refuse.Unless(gone.Count > 0 && gone.TrueForAll(CanBeUsedUp), Refusal.NotPossible);
        Remove(gone);
        var gain = Goods.Merged(gone.SelectMany(piece => Decomposition.Of(Tables, piece)));
        Player.Give(gain, SourceType.TakenApart);
        return new() { item_list = gain };
    }

    /// <summary>Whether a piece may be used up: not if it is worn or locked.</summary>
    static bool CanBeUsedUp(EquipmentObj piece) => piece is { is_locked: false, hero_id: 0 };

    void Remove(List<EquipmentObj> gone)
    {
        if (gone.Count == 0) return;
        pieces.RemoveAll(gone.Contains);
        Player.Push(HeroEquip.proto_mod, HeroEquip.proto_equipment_remove_equipment_obj,
            new EquipmentRemoveInfo { equipment_uid_list = [.. gone.Select(piece => piece.uid)] });
    }

    void PushPiece(EquipmentObj piece) =>
        Player.Push(HeroEquip.proto_mod, HeroEquip.proto_equipment_update_equipment_obj, new EquipmentUpdateInfo { equipment_obj = piece });

    /// <summary>Pushes the full state: answers only say "done", so a game that missed one doesn't know what has changed.</summary>
    public override void PushMissed() => Player.Push(HeroEquip.proto_mod, HeroEquip.proto_equipment_get_info, Info());

    public long NewNumber() => ++last;

    public override bool Keeps(item goods) => goods.type == ItemTypes.Gear;

    public override int Owned(int id) => pieces.Count(piece => piece.id == id);

    /// <summary>Adds pieces by kind. They are removed by their own numbers, see <see cref="Remove"/>.</summary>
    public override void Change(List<itemInfo> goods, int source)
    {
        foreach (var entry in goods)
        {
            Refuse.Unless(entry.num is > 0 and <= 1000 && Tables.Get<equipment>(entry.id) != null, Refusal.NotPossible);
            for (int i = 0; i < entry.num; i++)
            {
                var piece = new EquipmentObj { uid = NewNumber(), id = entry.id, lv = 1 };
                pieces.Add(piece);
                PushPiece(piece);
            }
        }
    }
}
