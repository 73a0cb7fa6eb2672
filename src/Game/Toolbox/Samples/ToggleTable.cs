using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A row of tabs. The chosen one is wider, and the others make room. Pressing it again leaves none chosen.</summary>
public sealed class ToggleTable : Component
{
    const int None = -1;

    /// <summary>Where a tab before the first would be, relative to the tabs' anchor.</summary>
    static readonly Vector2 Start = new(-31.5f, -17.249f);

    /// <summary>The tabs' buttons and their looks. Each button is in a node of its own, which is what moves.</summary>
    public Button[] btnClickList = [];
    public TestClickItem[] testClickList = [];

    /// <summary>Pixels from the middle of one tab to the next; the larger on both sides of the chosen one.</summary>
    public float normalSize = 205.5f, enlargedSize = 237.1f;

    /// <summary>Extra pixels between two tabs.</summary>
    public float spacing;

    /// <summary>The chosen tab, counted from 0; -1 is none.</summary>
    public int enlargedIndex = 2;

    protected override void OnStarted()
    {
        for (int i = 0; i < btnClickList.Length; i++)
        {
            int index = i;
            btnClickList[i].Clicked.Add(() => OnToggleClicked(index));
        }
        UpdateToggleLayout();
    }

    public void OnToggleClicked(int index)
    {
        enlargedIndex = index == enlargedIndex ? None : index;
        UpdateToggleLayout();
    }

    public void UpdateToggleLayout()
    {
        var at = Start;
        for (int i = 0; i < btnClickList.Length; i++)
        {
            bool chosen = i == enlargedIndex, behindChosen = enlargedIndex != None && i == enlargedIndex + 1;
            testClickList[i].UpdateUI(chosen);
            at.X += chosen || behindChosen ? enlargedSize : normalSize;
            btnClickList[i].Object.Parent!.Box.Anchored = at;
            at.X += spacing;
        }
    }
}
