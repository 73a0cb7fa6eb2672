using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// A place on the table where treasures are combined. It shows its treasure's lines, and can be dragged onto another place.
/// </summary>
public sealed class ArtifactCratingItem : Draggable, IDropped
{
    const int RandomLine = 3586;

    // Set in the template
    /// <summary>The copy of the treasure that is dragged.</summary>
    public GearCell? ghost;

    /// <summary>Where the lines are written.</summary>
    public Label? lines;

    ArtifactObj? artifact;

    /// <summary>Called when the treasure is tapped.</summary>
    public Action? Pressed { get; set; }

    /// <summary>Called when a treasure from another place is dropped here.</summary>
    public Action<ArtifactCratingItem>? Swapped { get; set; }

    protected override SceneObject Layer => ghost!.Object.Parent!;

    protected override void OnCreated() => Object.Find("slot")!.Get<Button>()!.Clicked.Add(() => Pressed?.Invoke());

    /// <param name="isMain">Whether the treasure is kept, with its lines.</param>
    public void UpdateUI(ArtifactObj? artifact, bool isMain)
    {
        this.artifact = artifact;
        Show(artifact?.id ?? 0, artifact?.lv ?? 0);
        Write(artifact == null ? [] : artifact.attr_obj_list.Select(line => Text(line, isMain)));
    }

    /// <summary>Shows what the first of the three becomes, with one more line.</summary>
    public void ShowResult(ArtifactObj? main)
    {
        Show(artifact_synthesis.Get(main?.id ?? 0)?.artifact_finish ?? 0, main?.lv ?? 0);
        Write(main == null ? [] : [.. main.attr_obj_list.Select(line => Text(line, isKept: true)), LangageContent.GetLangage(RandomLine)]);
    }

    static string Text(ArtifactAttrObj line, bool isKept)
    {
        var gain = GearGain.Of(line);
        return $"{gain.Name} {(isKept ? $"+{gain.Text}".InGreen() : $"+{gain.Text}")}";
    }

    void Show(int id, int level)
    {
        var shown = Object.Find("slot/worn")!;
        shown.Active = id != 0;
        if (id != 0) shown.Find("piece")!.Get<GearCell>()!.Show(id, level, wearer: 0);
    }

    void Write(IEnumerable<string> texts) => lines!.Text = string.Join('\n', texts);

    // Dragging
    protected override SceneObject? PickUp()
    {
        if (artifact == null || ghost == null) return null;
        ghost.Show(artifact.id, artifact.lv, wearer: 0);
        ghost.Object.Active = true;
        Object.Find("slot/worn")!.Active = false;
        return ghost.Object;
    }

    protected override void PutDown(bool taken)
    {
        ghost!.Object.Active = false;
        Object.Find("slot/worn")!.Active = artifact != null;
    }

    public void OnDropped(PointerPress press)
    {
        if (press.Dragged?.Get<ArtifactCratingItem>() is { Carried: not null } from && from != this) Swapped?.Invoke(from);
    }
}
