using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A line of a treasure, with a bar that tells how good it is. Where lines are refined it can be locked.</summary>
public sealed class RefineArtifactItem : ScreenPart
{
    const double Fading = 0.4;

    // Set in the template
    /// <summary>Pictures of the bar, from bad lines to the best.</summary>
    public string[] bars = [];

    ArtifactAttrObj line = null!;

    /// <summary>The lock was pressed.</summary>
    public Action<ArtifactAttrObj>? Locked { get; set; }

    protected override void OnCreated()
    {
        if (Object.Find("btnUnlock") != null) Press("btnUnlock", () =>
        {
            // Until the line is shown again.
            FindButton("btnUnlock").Interactable = false;
            Locked?.Invoke(line);
        });
    }

    /// <param name="stays">Refining leaves it as it is.</param>
    /// <param name="isNew">It is worth a look.</param>
    public void UpdateUI(ArtifactAttrObj line, int artifactId, bool stays, bool isNew)
    {
        this.line = line;
        var gain = GearGain.Of(line);
        SetText("txtArtifactAttribute", gain.Name);
        var value = FindTextMeshPro("txtValue");
        (value.Text, value.Color) = ("+" + gain.Text, isNew ? Inks.Green : Inks.Brown);
        float worth = Math.Min(1, line.value / (float)(ArtifactPieces.Lines(TableSet.Current, artifactId)?.value_max ?? 1));
        FindImage("artifactProgress/fill").FillAmount = worth;
        if (bars.Length > 0) SetSprite("artifactProgress/fill", bars[Math.Min((int)(worth * bars.Length), bars.Length - 1)]);
        if (Object.Get<Image>() is { } paper) UIUtils.SetSprite(paper, stays ? "row-current" : "row");
        if (Object.Find("btnUnlock") == null) return;
        SetSprite("btnUnlock/lock", ConstConfig.iconRoot + (stays ? "lock" : "unlock"));
        FindButton("btnUnlock").Interactable = true;
    }

    public void FadeIn()
    {
        var group = Object.GetOrAdd<Group>();
        group.KillTweens();
        group.Alpha = 0;
        group.FadeTo(1, Fading);
    }
}
