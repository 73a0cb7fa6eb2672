using Starstack.Engine;

namespace Starstack.Game;

/// <summary>The treasure workshop, with a tab each for making, combining, improving and refining.</summary>
public sealed class ArtifactPanel : BasePannel
{
    /// <summary>The tab to open the workshop at, and the treasure to begin with.</summary>
    public sealed record OpenData(ArtifactPanelType PanelType, long Uid);

    static readonly string[] Tabs = ["creation", "synthesis", "enhancing", "refining"];

    UICircularScrollView list = null!;
    Toggle[] toggles = [];
    ArtifactTab[] tabs = [];
    ArtifactTab tab = null!;

    /// <summary>A treasure that the refining tab also shows when it is first opened.</summary>
    long alsoToRefine;

    protected override void OnCreated()
    {
        toggles = [.. Tabs.Select(name => FindToggle("tabList/" + name))];
        tabs = [Find<ArtifactCreationTab>(Tabs[0]), Find<ArtifactSynthesisTab>(Tabs[1]), Find<ArtifactEnhancingTab>(Tabs[2]),
            Find<ArtifactRefineTab>(Tabs[3])];
        list = FindUICircularScrollView("CraftingMid/artifactScrollView");
        list.Init<ArtifactSynthesisItem>((cell, i) =>
        {
            cell.Tapped = entry =>
            {
                tab.Tap(entry);
                tab.SelectItem.Raise(cell);
            };
            tab.Fill(cell, i);
        });
        foreach (var (i, next) in tabs.Index())
        {
            next.ListChanged = ShowList;
            Tab("tabList/" + Tabs[i], () => Open(next, next is ArtifactRefineTab ? alsoToRefine : 0));
        }
        Press("btnClose", OnClose);
        Press("CraftingMid/tray/btnSort", () =>
        {
            if (tab is not ArtifactListTab sorted) return;
            sorted.Order = sorted.Order.Other;
            Refresh();
        });
        // A treasure in use makes all heroes stronger.
        Hear(EventName.UpdateArtifact, () => Town.OpenHeroUpFireText(FireTextPanel.Foot));
        Hear([EventName.AddArtifact, EventName.UpdateArtifact, EventName.RemoveArtifact, EventName.PropChange, EventName.CoinChange,
            EventName.DiamondChange], Refresh);
    }

    public override void OnInitData(object? datas)
    {
        var data = datas as OpenData ?? new(ArtifactPanelType.CreationPanelType, 0);
        alsoToRefine = data.PanelType == ArtifactPanelType.EnhancingPanelType ? data.Uid : 0;
        foreach (var sorted in tabs.OfType<ArtifactListTab>()) sorted.Order = default;
        int at = Math.Clamp((int)data.PanelType - 1, 0, tabs.Length - 1);
        toggles[at].SetSilently(true);
        Open(tabs[at], data.Uid);
    }

    public override void OnDisable() => EventName.ArtifactListUpdate.Raise();

    void Open(ArtifactTab next, long uid)
    {
        tab = next;
        if (next is ArtifactRefineTab) alsoToRefine = 0;
        foreach (var other in tabs) other.Object.Active = other == tab;
        Find<Purse>("purse").Show(tab.goods);
        FindRectTransform("CraftingMid/tray").Height = tab.listHeight;
        list.Box.Height = tab.listHeight - 12;
        SetActive("CraftingMid/tray/btnSort", tab.Sorts);
        list.ResetContentRect();
        tab.PutOnTable(uid);
        Refresh();
    }

    void Refresh()
    {
        tab.Refresh();
        ShowList();
        ArtifactSlots.ShowBadge();
    }

    void ShowList()
    {
        list.ShowListKeepPosition(tab.Count);
        SetActive("CraftingMid/empty", tab.Count == 0);
        if (tab is ArtifactListTab sorted) Say("CraftingMid/tray/btnSort/across/txtSort", sorted.Order.Name);
    }
}
