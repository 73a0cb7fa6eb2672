using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Makes a treasure from three equal shards, or from one with powder (star shards). Which treasure is a surprise.</summary>
public sealed class ArtifactCreationTab : ArtifactTab
{
    List<PropsInfo> shards = [];

    /// <summary>The kind of shard on the table, and whether it fills all three places.</summary>
    int shard;
    bool three;

    artifact_production? Recipe => ArtifactPieces.Recipe(artifact_production.All, shard);

    public override bool Sorts => false;
    public override int Count => shards.Count;

    public override Event<GearCell> SelectItem => EventName.CreationSelectItem;

    protected override void OnCreated()
    {
        foreach (int place in Enumerable.Range(0, 3)) Press($"place{place}", () => TakeBack(place));
        Press("btnCreation", Make);
        Hear(EventName.CreationSuccess, OnMade);
        HearRefused<ArtifactProductInfo>(_ => Redraw());
    }

    public override void Fill(ArtifactSynthesisItem cell, int entry) => cell.Show(entry, shards[entry], shards[entry].id == shard);

    public override void PutOnTable(long uid) => (shard, three) = (0, false);

    public override void Refresh()
    {
        shards = [.. GameHelp.GetAllTypeProps(PropsType.props_2, PropsSubclass.props_13).OrderBy(props => props.id)];
        for (int i = 0; i < 3; i++)
        {
            bool lies = shard != 0 && (i == 0 || three);
            SetActive($"place{i}/worn", lies);
            if (lies) Find<GearCell>($"place{i}/worn/piece").Show(shard, level: 0, wearer: 0);
        }
        var recipe = Recipe;
        FindGo("btnCreation/money").ShowCells<CostCell, itemInfo>(ArtifactPieces.Price(recipe ?? artifact_production.All[0], three),
            (cell, price) => cell.Show(price, isKnown: recipe != null));
        FindButton("btnCreation").Interactable = true;
    }

    /// <summary>Puts a tapped kind of shard on the table: one at the first tap, all three at the second.</summary>
    public override void Tap(int entry)
    {
        int tapped = shards[entry].id;
        if (tapped != shard) (shard, three) = (tapped, false);
        else if (!three && ArtifactPieces.ObstacleToMaking(Recipe!, three: true, GameHelp.GetPropNum) is { } obstacle)
        {
            GameHelp.ShowTip(obstacle);
            return;
        }
        else three = true;
        Redraw();
    }

    void TakeBack(int place)
    {
        three = false;
        if (place == 0) shard = 0;
        Redraw();
        EventName.CreationItemRemove.Raise();
    }

    void Make()
    {
        if (Recipe is not { } recipe) GameHelp.ShowTip(PutSomethingIn);
        else if (ArtifactPieces.ObstacleToMaking(recipe, three, GameHelp.GetPropNum) is { } obstacle) GameHelp.ShowTip(obstacle);
        else
        {
            FindButton("btnCreation").Interactable = false;
            var second = three ? recipe.material_auxiliary : recipe.powde;
            Net.SendArtifactProduct(recipe.id, new(recipe.material_main[0], recipe.material_main[1]), new(second[0], second[1]));
        }
    }

    /// <summary>Clears the table, unless there is enough for another treasure.</summary>
    void OnMade()
    {
        if (Recipe is { } recipe && ArtifactPieces.ObstacleToMaking(recipe, three, GameHelp.GetPropNum) != null) PutOnTable(0);
        Redraw();
    }
}
