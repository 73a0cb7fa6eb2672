using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// All heroes there are, page by page, and six places to drag them to. Those placed are the next line-up. No other
/// screen leads here; <c>./drive</c> opens it.
/// </summary>
public sealed class TroopLibrary : BasePannel
{
    const int fightCount = 6, libraryCount = 18;

    /// <summary>Where the pages began, the current one on top, for paging back.</summary>
    readonly Stack<int> starts = [];
    readonly Dictionary<SceneObject, int> heroes = [];
    SceneObject[] fight = [], library = [], nodes = [];

    /// <summary>The next hero to show.</summary>
    int index;

    static int Pages => (cat.All.Count + libraryCount - 1) / libraryCount;

    IEnumerable<int> Fighting => fight.SelectMany(cell => cell.Children).Where(heroes.ContainsKey).Select(node => heroes[node]);

    protected override void OnCreated()
    {
        fight = [.. Enumerable.Range(1, fightCount).Select(number => FindGo($"fightArea/gridNode{number}"))];
        library = [.. Enumerable.Range(1, libraryCount).Select(number => FindGo($"libraryArea/gridNode{number}"))];
        nodes = [.. library.Select(cell => cell.Find("libraryHeroNode")!)];
        Press("page/leftBtn", ToLeftPage);
        Press("page/rightBtn", ToRightPage);
        Press("closeBtn", OnClose);
        Hear(EventName.SelectHeroToFight, OnChangeSelectHero);
        ShowPage(0);
        // The default cats start in the fight.
        int place = 0;
        foreach (var node in nodes)
            if (ConstConfig.defaultCats.Contains(heroes.GetValueOrDefault(node)))
            {
                node.SetParent(fight[place++]);
                node.LocalPosition = default;
            }
    }

    void ToRightPage()
    {
        if (starts.Count < Pages) ShowPage(index);
    }

    void ToLeftPage()
    {
        if (starts.Count < 2) return;
        starts.Pop();
        ShowPage(starts.Pop());
    }

    /// <summary>Fills the nodes still in the library with heroes that aren't in the fight.</summary>
    void ShowPage(int start)
    {
        starts.Push(start);
        index = start;
        var away = Fighting.ToHashSet();
        foreach (var node in nodes.Where(node => library.Contains(node.Parent)))
        {
            while (index < cat.All.Count && away.Contains(cat.All[index].id)) index++;
            node.Active = index < cat.All.Count;
            heroes.Remove(node);
            if (!node.Active) continue;
            heroes[node] = cat.All[index++].id;
            HeroFigures.Show(node.Find("roleNode/hero")!.Get<ScreenSkeleton>()!, heroes[node]);
        }
        SetText("page/pageTxt", $"{starts.Count}/{Pages}");
    }

    /// <summary>Makes the placed heroes the next line-up; without any, the default cats fight.</summary>
    void OnChangeSelectHero()
    {
        var fighting = Fighting.ToList();
        State.fightCatIds = fighting.Count > 0 ? fighting : [.. ConstConfig.defaultCats];
        EventName.RefeshHeroListFireId.Raise();
    }
}
