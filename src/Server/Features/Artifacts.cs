using Starstack.Tables;
using static Starstack.Tables.Protocol;

namespace Starstack.Server;

/// <summary>The player's artifacts, and the slots from which they help all heroes.</summary>
sealed class Artifacts : Feature
{
    public ArtifactInfo all = new();

    ArtifactLines Lines => new(Tables, Player.World.Random);

    ArtifactObj Find(long uid) => all.artifact_obj_list.Find(artifact => artifact.uid == uid).OrUnknown();

    [Handles(Artifact.proto_mod, Artifact.proto_artifact_get_info)]
    ArtifactInfo Info() => all;

    public override void PushMissed() => Player.Push(Artifact.proto_mod, Artifact.proto_artifact_get_info, all);

    /// <summary>Makes an artifact from three equal shards, or from one with powder.</summary>
    [Handles(Artifact.proto_mod, Artifact.proto_artifact_product)]
    void Make(ArtifactProductInfo ask)
    {
        var recipe = Tables.Get<artifact_production>(ask.id).OrUnknown();
        bool three = ask.auxiliary_item?.id == recipe.material_auxiliary[0];
        Refuse.For(ArtifactPieces.ObstacleToMaking(recipe, three, Player.Owned));
        Player.Pay(ArtifactPieces.Price(recipe, three), SourceType.ArtifactCreationType);
        Add(recipe.artifact_finish[Player.World.Random.Next(recipe.artifact_finish.Length)], SourceType.ArtifactCreationType);
    }

    /// <summary>
    /// Makes a better artifact of three equal ones, with the first one's level, lines and slot. Part of what the others cost is
    /// refunded.
    /// </summary>
    [Handles(Artifact.proto_mod, Artifact.proto_artifact_synthesis)]
    void Merge(SyntheticArtifactInfo ask)
    {
        var three = (ask.artifact_uid_list ?? []).Distinct().Select(Find).ToList();
        Refuse.For(ArtifactPieces.ObstacleToMerging(Tables, [.. three.Select(artifact => artifact.id)], Player.Owned));
        var (main, food) = (three[0], three[1..]);
        Refuse.Unless(food.TrueForAll(CanBeUsedUp), Refusal.NotPossible);
        var step = Tables.Get<artifact_synthesis>(main.id)!;
        Player.Pay(Goods.Of(step.item_consume[..1]), SourceType.ArtifactSynthesisType);
        Player.Give(food.SelectMany(fed => Decomposition.Refund(Tables, fed)), SourceType.ArtifactSynthesisType);
        Remove(food);
        main.id = step.artifact_finish;
        UpdateBonds();
        Lines.Fill(main.attr_obj_list, main);
        // Lines that were rolled but not taken yet are filled up, too.
        if (main.wash_obj_list.Count > 0) Lines.Fill(main.wash_obj_list, main);
        PushArtifact(main, SourceType.ArtifactSynthesisType);
    }

    [Handles(Artifact.proto_mod, Artifact.proto_artifact_strengthen)]
    void Strengthen(ArtifactStrengthenInfo ask)
    {
        var artifact = Find(ask.artifact_uid);
        Refuse.For(ArtifactPieces.ObstacleToStrengthening(Tables, artifact.lv, Player.Owned));
        Player.Pay(Goods.Of(Tables.Get<artifact_strengthen>(artifact.lv)!.item_consume), SourceType.ArtifactStrengthened);
        artifact.lv++;
        PushArtifact(artifact, SourceType.ArtifactStrengthened);
    }

    /// <summary>Rolls new lines, which wait until the player takes them.</summary>
    [Handles(Artifact.proto_mod, Artifact.proto_artifact_wash)]
    void Refine(ArtifactStrengthenInfo ask)
    {
        var artifact = Find(ask.artifact_uid);
        Refuse.Unless(artifact.attr_obj_list.Exists(line => !line.is_locked), Refusal.NotPossible);
        var price = ArtifactPieces.RefinePrice(Tables, artifact, Player.Owned);
        Player.Pay(price, SourceType.ArtifactRefined);
        artifact.wash_value =
            Goods.Capped((long)artifact.wash_value + price.Where(entry => entry.id == Goods.RefiningCrystal).Sum(entry => entry.num));
        artifact.wash_obj_list = Lines.Reroll(artifact);
        PushArtifact(artifact, SourceType.ArtifactRefined);
    }

    /// <summary>
    /// Replaces the old lines with the new ones. Lines that were kept stay locked, unless the player has unlocked them since.
    /// </summary>
    [Handles(Artifact.proto_mod, Artifact.proto_artifact_wash_replace)]
    void TakeNewLines(ArtifactStrengthenInfo ask)
    {
        var artifact = Find(ask.artifact_uid);
        Refuse.Unless(artifact.wash_obj_list.Count > 0, Refusal.NotPossible);
        foreach (var line in artifact.wash_obj_list)
            line.is_locked &= artifact.attr_obj_list.Exists(old => old.index == line.index && old.is_locked);
        (artifact.attr_obj_list, artifact.wash_obj_list) = (artifact.wash_obj_list, []);
        PushArtifact(artifact, SourceType.ArtifactRefined);
    }

    [Handles(Artifact.proto_mod, Artifact.proto_artifact_attr_lock)]
    void LockLine(ArtifactAttributeLockInfo ask) =>
        Find(ask.artifact_uid).attr_obj_list.Find(line => line.index == ask.index).OrUnknown().is_locked = ask.is_locked;

    [Handles(Artifact.proto_mod, Artifact.proto_artifact_obj_lock)]
    void Lock(ArtifactLockInfo ask) => Find(ask.uid).is_locked = ask.is_locked;

    [Handles(Artifact.proto_mod, Artifact.proto_artifact_formation_up)]
    void Place(ArtifactFormationUpInfo ask)
    {
        RefuseUnlessOpen(Openings.Artifacts);
        var artifact = Find(ask.artifact_uid);
        var row = Tables.Get<artifact_formation>(ask.formation_id).OrUnknown();
        var others = all.artifact_formation_list.Where(slot => slot.value != 0 && slot.key != row.id).Select(slot => Find(slot.value).id);
        Refuse.For(ArtifactPieces.ObstacleToPlacing(Tables, row, artifact.id, others, Player.Get<Role>().lv));
        all.artifact_formation_list.RemoveAll(slot => slot.key == row.id);
        all.artifact_formation_list.Add(new() { value = artifact.uid, key = row.id });
        UpdateBonds();
    }

    [Handles(Artifact.proto_mod, Artifact.proto_artifact_formation_down)]
    void Clear(ArtifactFormationDownInfo ask)
    {
        all.artifact_formation_list.RemoveAll(slot => slot.key == ask.formation_id);
        UpdateBonds();
    }

    /// <summary>Only checks that a bond is active: bonds activate by themselves.</summary>
    [Handles(Artifact.proto_mod, Artifact.proto_artifact_activate_bonds)]
    void Activate(ArtifactActivateBondsInfo ask) => Refuse.Unless(all.activated_bonds_id_list.Contains(ask.bonds_id), Refusal.Locked);

    public override void SignedIn() => UpdateBonds();

    /// <summary>Updates the active bonds, which depend on the artifacts in the slots.</summary>
    void UpdateBonds()
    {
        List<int> placed = [.. all.artifact_formation_list.Select(slot => Find(slot.value).id)];
        List<int> bonds =
            [.. Tables.All<artifact_bonds>().Where(bond => ArtifactPieces.IsBondActive(bond, placed)).Select(bond => bond.id)];
        if (bonds.SequenceEqual(all.activated_bonds_id_list)) return;
        all.activated_bonds_id_list = bonds;
        PushMissed();
    }

    [Handles(Artifact.proto_mod, Artifact.proto_artifact_decomposition_obj, Part = Openings.Bag)]
    ArtifactdecompositionReward TakeApart(Artifactdecomposition ask)
    {
        var gone = (ask.artifact_uid_list ?? []).Distinct().Select(Find).ToList();
        Refuse.Unless(gone.Count > 0 && gone.TrueForAll(CanBeUsedUp), Refusal.NotPossible);
        Remove(gone);
        var gain = Goods.Merged(gone.SelectMany(artifact => Decomposition.Of(Tables, artifact)));
        Player.Give(gain, SourceType.TakenApart);
        return new() { item_list = gain };
    }

    public override bool Keeps(item goods) => Tables.Get<artifact>(goods.id) != null;

    public override int Owned(int id) => all.artifact_obj_list.Count(artifact => artifact.id == id);

    /// <summary>Adds artifacts by kind. They are removed by their own numbers, see <see cref="Remove"/>.</summary>
    public override void Change(List<itemInfo> goods, int source)
    {
        foreach (var entry in goods)
        {
            Refuse.Unless(entry.num is > 0 and <= 1000, Refusal.NotPossible);
            for (int i = 0; i < entry.num; i++) Add(entry.id, source);
        }
    }

    void Add(int id, int source)
    {
        var artifact = new ArtifactObj { uid = Player.Get<Gear>().NewNumber(), id = id, lv = 1 };
        Lines.Fill(artifact.attr_obj_list, artifact);
        all.artifact_obj_list.Add(artifact);
        PushArtifact(artifact, source);
    }

    /// <summary>Whether an artifact may be used up: not if it is locked or in a slot.</summary>
    bool CanBeUsedUp(ArtifactObj artifact) =>
        !artifact.is_locked && !all.artifact_formation_list.Exists(slot => slot.value == artifact.uid);

    void Remove(List<ArtifactObj> gone)
    {
        all.artifact_obj_list.RemoveAll(gone.Contains);
        Player.Push(Artifact.proto_mod, Artifact.proto_artifact_remove_artifact_obj,
            new ArtifactRemoveInfo { artifact_uid_list = [.. gone.Select(artifact => artifact.uid)] });
    }

    void PushArtifact(ArtifactObj artifact, int source) =>
        Player.Push(Artifact.proto_mod, Artifact.proto_artifact_update_artifact_obj,
            new ArtifactUpdateInfo { artifact_obj = artifact, source = source });
}
