using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A cell in a list of treasures: a treasure, or shards to make one from.</summary>
public sealed class ArtifactSynthesisItem : GearCell
{
    const int InUse = 3562;

    /// <summary>The entry's index in its list.</summary>
    int entry;

    /// <summary>Whether the treasure is on the table: only a tap there takes it back.</summary>
    bool isOnTable;

    public Action<int>? Tapped { get; set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        Press(() =>
        {
            if (!isOnTable) Tapped?.Invoke(entry);
        });
    }

    public void Show(int entry, ArtifactObj artifact, bool isChosen)
    {
        (this.entry, isOnTable) = (entry, isChosen);
        Show(artifact.id, artifact.lv, wearer: 0);
        Locked = artifact.is_locked;
        Tag = BagManger.isUpFire(artifact.uid) ? Text(InUse) : null;
        Chosen = isChosen;
        Count = null;
    }

    public void Show(int entry, PropsInfo material, bool isChosen)
    {
        (this.entry, isOnTable) = (entry, false);
        Show(material.id, level: 0, wearer: 0);
        (Locked, Tag, Chosen, Count) = (false, null, isChosen, material.count.ToFormattedString());
    }
}
