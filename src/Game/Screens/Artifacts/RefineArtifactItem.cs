using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// A line of a treasure (a rolled attribute), with a bar that shows how good it is. On the refining tab it can be locked.
/// </summary>
public sealed class RefineArtifactItem : ScreenPart
{
    /// <summary>Seconds until a line fades in or out, and how long that takes.</summary>
    const double Waiting = 0.5, Fading = 1;

    // Set in the template
    /// <summary>Pictures of the bar, from the worst lines to the best.</summary>
    public string[] bars = [];

    ArtifactAttrObj line = null!;

    /// <summary>Called when the lock is pressed.</summary>
    public Action<ArtifactAttrObj>? Locked { get; set; }

    protected override void OnCreated()
    {
        if (Object.Find("btnUnlock") != null) Press("btnUnlock", () =>
        {
            // Enabled again when the line is next shown.
            FindButton("btnUnlock").Interactable = false;
            Locked?.Invoke(line);
        });
    }

    /// <param name="stays">Whether refining keeps the line.</param>
    /// <param name="isNew">Whether the value is green.</param>
    public void UpdateUI(ArtifactAttrObj line, int artifactId, bool stays, bool isNew)
    {
        this.line = line;
        // The line may still be fading.
        if (Object.Get<Group>() is { } group) StartFrom(group, 1);
        var gain = GearGain.Of(line);
        SetText("txtArtifactAttribute", gain.Name);
        var value = FindTextMeshPro("txtValue");
        (value.Text, value.Color) = ("+" + gain.Text, isNew ? Inks.Green : Inks.Brown);
        float worth = Math.Min(1, line.value / (float)(ArtifactPieces.LineRules(TableSet.Current, artifactId)?.value_max ?? 1));
        FindImage("artifactProgress/fill").FillAmount = worth;
        if (bars.Length > 0) SetSprite("artifactProgress/fill", bars[Math.Min((int)(worth * bars.Length), bars.Length - 1)]);
        if (Object.Get<Image>() is { } paper) UIUtils.SetSprite(paper, stays ? "row-current" : "row");
        if (Object.Find("btnUnlock") == null) return;
        SetSprite("btnUnlock/lock", ConstConfig.iconRoot + (stays ? "lock" : "unlock"));
        FindButton("btnUnlock").Interactable = true;
    }

    public void FadeIn() => FadeTo(1);

    /// <summary>Fades out a line that is no longer there.</summary>
    public void FadeOut()
    {
        Object.Active = true;
        FadeTo(0).OnDone(() => Object.Active = false);
    }

    Tween FadeTo(float alpha)
    {
        var group = Object.GetOrAdd<Group>();
        StartFrom(group, 1 - alpha);
        return group.FadeTo(alpha, Fading).Ease(Ease.Linear).After(Waiting);
    }

    static void StartFrom(Group group, float alpha)
    {
        group.KillTweens();
        group.Alpha = alpha;
    }
}
