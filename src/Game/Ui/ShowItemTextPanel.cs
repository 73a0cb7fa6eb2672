using System.Collections;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Briefly lists new things, five lines at a time; longer lists scroll up. Lists that come meanwhile wait their turn.</summary>
public sealed partial class ShowItemTextPanel : BasePannel<List<itemInfo>>
{
    const int MostLines = 5;
    const float Step = 150;
    const double Moving = 0.5;

    readonly Queue<List<itemInfo>> waiting = new();
    readonly List<SceneObject> lines = [];
    bool isProcessing;

    public override void OnEnable()
    {
        waiting.Enqueue([.. Data.Where(gain => gain.num > 0)]);
        if (isProcessing) return;
        isProcessing = true;
        Run(ShowAll());
    }

    public override void OnDisable()
    {
        isProcessing = false;
        waiting.Clear();
        while (lines.Count > 0) Release(lines[0]);
        ForgetStanding();
    }

    IEnumerator ShowAll()
    {
        while (waiting.TryDequeue(out var gains))
        {
            foreach (var gain in gains)
                if (Make(gain) is { } line) lines.Add(line);
            if (lines.Count == 0) continue;
            Arrange();
            yield return Wait.Seconds(Moving);
            while (lines.Count > MostLines)
            {
                Leave(lines[0], 2 * Step);
                Arrange();
                yield return Wait.Seconds(2 * Moving);
            }
            yield return Wait.Seconds(Moving);
            foreach (var line in lines.ToArray()) Leave(line, 0);
            yield return Wait.Seconds(Moving);
        }
        isProcessing = false;
        CloseWhenEmpty();
    }

    void CloseWhenEmpty()
    {
        if (!isProcessing && standing.Count == 0) OnClose();
    }

    SceneObject? Make(itemInfo gain, Color color = default)
    {
        if (ResManager.Instance.LoadRes(ConstConfig.CommonPrefab + "txtItemTipItem", isPool: true) is not { } line) return null;
        line.SetParent(FindGo("parent"));
        UIUtils.ResetTransform(line, show: true);
        line.Get<Group>()!.Alpha = 1;
        line.Find("item")!.Get<ItemCell>()!.Show(gain.id);
        var text = line.Find("text")!.Get<Label>()!;
        (text.Text, text.Color) = ($"{GameHelp.GetItemName(gain.id)} x{gain.num}", color == default ? Color.White : color);
        return line;
    }

    /// <summary>Spreads the lines from the top down; those that have no room yet wait below.</summary>
    void Arrange()
    {
        float top = 2 * Step - (lines.Count is 2 or 4 ? Step / 2 : 0);
        for (int i = 0; i < lines.Count; i++)
        {
            lines[i].Active = i < MostLines;
            if (i < MostLines) lines[i].AnchorToY(top - i * Step, Moving).Ease(Ease.OutCubic);
            else lines[i].Box.Anchored = new(0, -3 * Step);
        }
    }

    void Leave(SceneObject line, float rise)
    {
        lines.Remove(line);
        if (rise > 0) line.AnchorToY(line.Box.Anchored.Y + rise, Moving).Ease(Ease.OutCubic);
        line.Get<Group>()!.FadeTo(0, Moving).OnDone(() => PoolManager.Instance.ReleaseGo(line));
    }

    void Release(SceneObject line)
    {
        lines.Remove(line);
        line.KillTweens();
        PoolManager.Instance.ReleaseGo(line);
    }
}
