namespace Starstack.Game;

/// <summary>A cell of the bag: a stack of items, a piece of gear or a treasure.</summary>
public sealed class BagCell : GearCell
{
    const int InUse = 3562, Worn = 3563;

    BagData held = null!;

    /// <summary>Called when the cell is tapped.</summary>
    public Action<BagData>? Tapped;

    protected override void OnCreated()
    {
        base.OnCreated();
        Press(() => Tapped?.Invoke(held));
    }

    public void Show(BagData data)
    {
        held = data;
        var (piece, artifact) = (Player.Piece(data.uid), Player.Artifact(data.uid));
        bool chosen = data.isSelectDelete;
        Show(data.item.id, chosen ? 0 : piece?.lv ?? artifact?.lv ?? 0, piece?.hero_id ?? 0);
        Locked = piece?.is_locked ?? artifact?.is_locked ?? false;
        Tag = artifact != null && BagManger.isUpFire(data.uid) ? Text(InUse)
            : piece is { hero_id: > 0 } ? Text(Worn)
            : null;
        RedDot = !chosen && (data.item.batch_use == 1 || BagManger.Joinable(data.item, data.count) > 0);
        Chosen = chosen;
        // A chosen cell shows no stars, only how many are chosen.
        if (chosen) ShowStars(0);
        if (chosen) Count = $"<color=#7bd36a>{data.delectCount}</color>/{data.count}";
        else if (data.uid == 0) Count = data.count.ToFormattedString();
    }
}
