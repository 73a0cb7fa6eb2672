namespace Starstack.Game;

/// <summary>What can be done with treasures; the numbers of the workshop's tabs.</summary>
public enum ArtifactPanelType { None = 0, CreationPanelType = 1, SynthesisPanelType = 2, EnhancingPanelType = 3, RefinePanelType = 4 }

/// <summary>A tab of the treasure workshop: its work table, and the list of what can be put there, which all tabs share.</summary>
public abstract class ArtifactTab : ScreenPart
{
    protected const int PutSomethingIn = 3523;

    // Set in the template
    /// <summary>How much room the table leaves for the list.</summary>
    public float listHeight;

    /// <summary>What the player pays with here, shown above the window.</summary>
    public int[] goods = [];

    /// <summary>Called to redraw the list.</summary>
    public Action ListChanged { get; set; } = () => { };

    /// <summary>Whether the list can be sorted.</summary>
    public virtual bool Sorts => true;

    public abstract int Count { get; }
    public abstract void Fill(ArtifactSynthesisItem cell, int entry);
    public abstract void Tap(int entry);

    /// <summary>Raised when something in the list is tapped.</summary>
    public abstract Event<GearCell> SelectItem { get; }

    /// <summary>Clears the table, or puts a treasure there.</summary>
    public abstract void PutOnTable(long uid);

    /// <summary>Updates the table, and what the list holds.</summary>
    public abstract void Refresh();

    protected void Redraw()
    {
        Refresh();
        ListChanged();
    }
}
