using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>How gear is put on, and where it goes when it is taken off.</summary>
public sealed partial class GameEquipManager
{
    /// <summary>The <c>use_effect</c> of items that aren't worn, but give a cat some stars.</summary>
    const int GivesStars = 52;

    const int WearsEnough = 203336, WearsBetter = 203337, HasEnoughStars = 2105;

    /// <summary>Drops a piece over a cat.</summary>
    public void OnGive(EquipNode piece, Entity cat)
    {
        var gear = piece.equipInfo;
        if (IsMergeLessonOn) piece.GoHome();
        else if (gear.itemInfo.use_effect == GivesStars) GiveStars(piece, cat);
        else if (gear.info == null) piece.GoHome();
        else if (cat.entityInfo.inWarEquipInfo.IsAllWearEquip(gear)) Refuse(piece, Text(WearsEnough));
        else if (cat.entityInfo.inWarEquipInfo.GetEquipList().Any(gear.IsOutdoneBy)) Refuse(piece, Text(WearsBetter));
        else FlyTo(cat, piece);
    }

    /// <summary>The cat in the fight that gains most from a piece; null if all wear enough or better, or can't use it.</summary>
    public static Entity? BestWearer(EquipInfo piece)
    {
        if (piece.info is not { } row) return null;
        var raised = (AttributesType)row.props.At(0);
        // Speed doesn't grow with stars, but what it speeds up does: cats with more stars gain more.
        return Fight.Current.Cats.GetReadyAreaCats().Where(cat => Takes(cat.entityInfo))
            .MaxBy(cat => (raised == AttributesType.atkSpeed ? cat.Stars : 0, cat.entityInfo.GetEntityAttribute(raised)));

        bool Takes(EntityInfo cat) =>
            SkillHelp.IsOfUse(row, cat.catInfo!) && !cat.inWarEquipInfo.IsAllWearEquip(piece)
                && !cat.inWarEquipInfo.GetEquipList().Any(piece.IsOutdoneBy);
    }

    /// <summary>Gives a piece for which the shelf has no place to the cat that gains most from it. False if none can use it.</summary>
    bool PutOnBest(EquipInfo piece)
    {
        if (piece.itemInfo.use_effect == GivesStars)
        {
            var strongest = Fight.Current.Cats.GetReadyAreaCats().Where(cat => CanRise(cat, piece.itemInfo)).MaxBy(cat => cat.Stars);
            if (strongest != null) Raise(strongest, piece.itemInfo);
            return strongest != null;
        }
        if (BestWearer(piece) is not { } cat) return false;
        RestEquip(cat, [.. cat.entityInfo.inWarEquipInfo.GetEquipList(), piece]);
        cat.ShowChangeAttribute();
        return true;
    }

    /// <summary>When cats set out for the last round, has them wear the gear that still waits for a place, or it would be wasted.</summary>
    public void PutOnWaitingGear()
    {
        EquipInfo[] waiting = [.. _cacheEquipList];
        _cacheEquipList.Clear();
        foreach (var piece in waiting)
            if (!PutOnBest(piece)) _cacheEquipList.Enqueue(piece);
    }

    static void Refuse(EquipNode piece, string why)
    {
        piece.GoHome();
        GameHelp.ShowTip(why);
    }

    void GiveStars(EquipNode piece, Entity cat)
    {
        var gift = piece.equipInfo.itemInfo;
        if (CanRise(cat, gift))
        {
            RemoveEquip(piece);
            Raise(cat, gift);
        }
        else if (cat.entityInfo.isDynamic) piece.GoHome();
        else Refuse(piece, Text(HasEnoughStars, gift.conditon_parameter.At(1)));
    }

    /// <summary>Whether an item can give a cat stars. On a summoned cat they would be lost after the fight.</summary>
    static bool CanRise(Entity cat, item gift) =>
        !cat.entityInfo.isDynamic && cat.Stars >= gift.conditon_parameter.At(0) && cat.Stars <= gift.conditon_parameter.At(1);

    static void Raise(Entity cat, item gift)
    {
        cat.UpLevel(gift.effect_parameter.At(0, 0));
        cat.ShowChangeAttribute();
    }

    void FlyTo(Entity cat, EquipNode piece)
    {
        const double Flight = 0.6, Shrinking = 0.55;
        var node = piece.Object;
        GameSound.PlaySound(SoundIds.GearPutOn);
        piece.isCombineing = true;
        piece.SetOrder(GameGlobalVar.maxSort);
        FindMatchEquip();
        node.KillTweens();
        node.LocalAngle = 0;
        node.ScaleTo(0.5f, Shrinking);
        node.MoveTo(cat.entityInfo.equipNode?.Object.Position ?? cat.At, Flight).OnDone(() => PutOn(cat, piece));
    }

    /// <summary>Puts a piece on the cat that it has flown to. Meanwhile the cat may have left, or filled its last place.</summary>
    void PutOn(Entity cat, EquipNode piece)
    {
        piece.isCombineing = false;
        if (cat.entityInfo.isDestroy || cat.entityInfo.inWarEquipInfo.IsAllWearEquip(piece.equipInfo))
        {
            piece.GoHome();
            FindMatchEquip();
            return;
        }
        RemoveEquip(piece);
        RestEquip(cat, [.. cat.entityInfo.inWarEquipInfo.GetEquipList(), piece.equipInfo]);
        cat.ShowChangeAttribute();
        EventName.completeGuide.Raise(LessonAct.WearGear);
    }

    /// <summary>Has a cat wear the best of some pieces. Equal ones merge first; those left over go back to the shelf.</summary>
    public void RestEquip(Entity cat, IEnumerable<EquipInfo> pieces)
    {
        List<EquipInfo> all = [.. pieces];
        while (all.SelectMany(piece => all.Where(piece.CanMergeWith), (piece, like) => (piece, like))
            .FirstOrDefault() is ({ } piece, { } like))
        {
            piece.Merge(like);
            all.Remove(like);
        }
        EquipInfo[] worn = [.. all.Where(piece => !all.Exists(piece.IsOutdoneBy)).OrderByDescending(piece => piece.info?.level)
            .Take(EntityEquipInfo.Places)];
        cat.entityInfo.inWarEquipInfo.Wear(worn);
        foreach (var left in all.Except(worn)) Return(left);
        Fight.Current.Referee.OnBoardChange();
    }

    /// <summary>Gives the gear of two merging cats to the one that stays.</summary>
    public void MergeGear(Entity staying, Entity merged)
    {
        if (merged.entityInfo.inWarEquipInfo.GetEquipList() is not { Count: > 0 } gear) return;
        merged.entityInfo.inWarEquipInfo.Wear([]);
        RestEquip(staying, [.. staying.entityInfo.inWarEquipInfo.GetEquipList(), .. gear]);
    }

    void Return(EquipInfo piece) => AddEquip(piece.itemInfo.id, piece.equipSkillIds);

    /// <summary>Takes a piece off a cat for the player: it goes back to the shelf, or waits for a place there.</summary>
    public void OnTakeOffEquip(Entity cat, EquipInfo piece)
    {
        var worn = cat.entityInfo.inWarEquipInfo;
        if (!worn.GetEquipList().Contains(piece)) return;
        worn.Wear(worn.GetEquipList().Except([piece]));
        Fight.Current.Referee.OnBoardChange();
        Return(piece);
        EventName.UpdataFireWeapen.Raise();
    }

    /// <summary>
    /// Takes the gear off a unit that leaves the board: a cat's goes back to the shelf, a monster's lies where it fell.
    /// </summary>
    public void GetOffEquip(Entity unit)
    {
        const float Size = 0.5f;
        var info = unit.entityInfo;
        // A cat's other shape shares the cat's gear (EntityInfo.BecomeShapeOf), which only leaves with the cat.
        if (info.inWarEquipInfo.GetEquipList() is not { Count: > 0 } worn || !info.inWarEquipInfo.BelongsTo(info)) return;
        info.inWarEquipInfo.Wear([]);
        foreach (var piece in worn)
            if (info.type == ObjectType.hero) Return(piece);
            else
            {
                fallen.Add(piece.itemInfo.id);
                ItemDropManager.instance.AddItemDrop(info.position, 1, piece.itemInfo.id, DropItemType.equip, Size);
            }
    }

    /// <summary>Collects the gear that monsters dropped: when the round is over, it goes to the shelf.</summary>
    public void OnCollect()
    {
        foreach (int piece in fallen) AddEquip(piece);
        fallen.Clear();
    }
}
