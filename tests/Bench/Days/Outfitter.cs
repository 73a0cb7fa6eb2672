using Starstack.Server;
using Starstack.Tables;

namespace Starstack.Bench.Days;

/// <summary>
/// What the team wears: its equipment and the treasures. Better pieces come before higher levels, and both after the heroes
/// themselves.
/// </summary>
sealed class Outfitter(Account account, Trainer trainer, Diary diary)
{
    const int Slots = 4, MostSteps = 200, Little = 10, UsualLevel = 10;

    List<EquipmentObj> Pieces => account.Get<Gear>().pieces;
    IEnumerable<EquipmentObj> Worn => Pieces.Where(piece => trainer.Team.Contains(piece.hero_id));

    int Worth(EquipmentObj piece) => Colour(piece) * 1000 + piece.lv;
    int Colour(EquipmentObj piece) => account.Tables.Get<item>(piece.id)!.quality;
    equipment Row(EquipmentObj piece) => account.Tables.Get<equipment>(piece.id)!;

    public void Dress()
    {
        if (account.IsOpen(Openings.Equipment))
        {
            foreach (int hero in trainer.Team)
                for (int slot = 1; slot <= Slots; slot++) PutOnBest(hero, slot);
            Steps.Repeat(() => Worn.OrderBy(Worth), Merge, MostSteps);
            Steps.Repeat(() => Worn.OrderBy(piece => piece.lv), Strengthen, MostSteps);
        }
        if (!account.IsOpen(Openings.Artifacts)) return;
        foreach (var recipe in account.Tables.All<artifact_production>()) Make(recipe);
        foreach (var slot in account.Tables.All<artifact_formation>()) Place(slot);
        foreach (var same in Treasures.artifact_obj_list.GroupBy(one => one.id).ToArray()) MergeTreasures([.. same]);
        Steps.Repeat(() => Placed.OrderBy(one => one.lv), StrengthenTreasure, MostSteps);
    }

    /// <summary>The worn pieces for the diary: how many of each colour, and their mean level.</summary>
    public string Summary => string.Join(", ", Worn.GroupBy(Colour).OrderBy(colour => colour.Key)
        .Select(same => $"{same.Count()} {ColourNames[same.Key]} at {same.Average(piece => piece.lv):0}").DefaultIfEmpty("none"));

    static readonly string[] ColourNames = ["", "grey", "green", "blue", "purple", "orange", "red"];

    /// <summary>Gives a hero the best piece that the team doesn't wear yet, if it is better than the current one.</summary>
    void PutOnBest(int hero, int slot)
    {
        var fitting = Pieces.Where(piece => Row(piece).group == slot).ToList();
        var worn = fitting.Find(piece => piece.hero_id == hero);
        if (fitting.Where(piece => !trainer.Team.Contains(piece.hero_id)).MaxBy(Worth) is not { } best
            || worn != null && Worth(best) <= Worth(worn)) return;
        if (best.hero_id != 0) account.Ask(net => net.SendEquipmentUnEquip(slot, best.hero_id));
        account.Ask(net => net.SendEquipmentEquip(hero, slot, best.uid));
    }

    /// <summary>Makes a better piece out of a worn one, unneeded ones and scrolls.</summary>
    bool Merge(EquipmentObj piece)
    {
        if (account.Tables.Get<equipment_synthesis>(piece.id) is not { } step || !CanSpend(step.item_consume.Items())) return false;
        int needed = Row(piece).level_need_exp;
        var (scroll, worth) = EquipmentPieces.Scroll(account.Tables, piece.id);
        List<long> fed = [];
        foreach (var other in Pieces
            .Where(other => other.hero_id == 0 && Row(other).group == Row(piece).group && Colour(other) <= Colour(piece))
            .OrderBy(Worth).TakeWhile(_ => needed > 0))
        {
            needed -= Row(other).self_exp;
            fed.Add(other.uid);
        }
        int scrolls = Math.Max(0, (needed + worth - 1) / worth);
        if (scrolls > account.Owned(scroll)) return false;
        account.Ask(net => net.SendEquipmentSynthesis([piece.uid, .. fed], scrolls));
        diary.New($"{ColourNames[Colour(piece)]} gear");
        return true;
    }

    /// <summary>Raises a piece by a level. From a usual level on, scrolls are saved until a better piece can be made.</summary>
    bool Strengthen(EquipmentObj piece)
    {
        var (scroll, worth) = EquipmentPieces.Scroll(account.Tables, piece.id);
        if (piece.lv >= UsualLevel && account.Owned(scroll) * worth < Worn.Min(one => Row(one).level_need_exp)) return false;
        if (EquipmentPieces.ObstacleToStrengthening(account.Tables, piece, account.Owned) != null
            || !CanSpend(EquipmentPieces.Price(account.Tables, piece))) return false;
        int before = piece.lv;
        account.Ask(net => net.SendEquipmentStrengthen(piece.uid));
        return Pieces.Find(same => same.uid == piece.uid)!.lv > before;
    }

    /// <summary>Whether a price leaves the gold that heroes need for a level, or is low compared to that.</summary>
    bool CanSpend(IEnumerable<itemInfo> price) =>
        price.All(part =>
            account.Owned(part.id) >= part.num + (part.id == Goods.Gold && part.num > trainer.Reserve / Little ? trainer.Reserve : 0));

    // Treasures

    ArtifactInfo Treasures => account.Get<Artifacts>().all;
    IEnumerable<ArtifactObj> Placed =>
        Treasures.artifact_formation_list.Select(slot => Treasures.artifact_obj_list.Find(one => one.uid == slot.value))
            .OfType<ArtifactObj>();

    void Make(artifact_production recipe)
    {
        for (int i = 0; i < MostSteps; i++)
        {
            bool three = ArtifactPieces.ObstacleToMaking(recipe, true, account.Owned) == null;
            if (!three && ArtifactPieces.ObstacleToMaking(recipe, false, account.Owned) != null) return;
            int[] other = three ? recipe.material_auxiliary : recipe.powde;
            account.Ask(net =>
                net.SendArtifactProduct(recipe.id, new(recipe.material_main[0], recipe.material_main[1]), new(other[0], other[1])));
            diary.New("treasure");
        }
    }

    void Place(artifact_formation slot)
    {
        if (account.TeamLevel < slot.condition_parameter) return;
        diary.New($"place {slot.id} for treasures");
        if (Treasures.artifact_formation_list.Exists(one => one.key == slot.id && one.value != 0)) return;
        var placed = Placed.ToList();
        var best = Treasures.artifact_obj_list.Except(placed)
            .Where(one => ArtifactPieces.ObstacleToPlacing(account.Tables, slot, one.id, placed.Select(other => other.id),
                account.TeamLevel) == null)
            .MaxBy(one => one.id % 100);
        if (best != null) account.Ask(net => net.SendArtifactFormationUp(best.uid, slot.id));
    }

    void MergeTreasures(ArtifactObj[] same)
    {
        const int together = 3;
        ArtifactObj[] three = [.. same.OrderByDescending(Placed.Contains).Take(together)];
        if (three.Length == together && account.Owned(Goods.Gold) > 2 * trainer.Reserve
            && ArtifactPieces.ObstacleToMerging(account.Tables, [.. three.Select(one => one.id)], account.Owned) == null)
            account.Ask(net => net.SendSyntheticArtifact([.. three.Select(one => one.uid)]));
    }

    bool StrengthenTreasure(ArtifactObj one)
    {
        int before = one.lv;
        if (account.Owned(Goods.Gold) < 2 * trainer.Reserve
            || ArtifactPieces.ObstacleToStrengthening(account.Tables, one.lv, account.Owned) != null) return false;
        account.Ask(net => net.SendArtifactSynthesis(one.uid));
        return Treasures.artifact_obj_list.Find(same => same.uid == one.uid)!.lv > before;
    }
}
