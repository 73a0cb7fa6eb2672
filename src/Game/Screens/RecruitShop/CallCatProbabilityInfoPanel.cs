using System.Globalization;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The published chances of all doors of a kind, and who or what can come. It opens with that kind:
/// <see cref="recruit_type.type_group"/>.
/// </summary>
public sealed class CallCatProbabilityInfoPanel : BasePannel<int>
{
    const int HeroDoors = 3616, Boxes = 3636, BoxNote = 3683;

    /// <summary>In hundredths of a percent.</summary>
    const int Certain = 10000;

    /// <summary>What the careers' tabs need above the list; treasures have none.</summary>
    const float CareersHeight = 94;

    static readonly string[] Tabs = ["basicRecruitment", "advancedRecruitment", "holyRecruitment"];

    /// <summary>Texts about what else a hero's door brings, and what it promises, by tab.</summary>
    static readonly int[] HeroNotes = [3682, 3685, 3686];

    UICircularScrollView list = null!;
    float windowHeight, listAt;
    recruit_type door = null!;
    List<int> shown = [];

    bool IsForHeroes => Data == Draws.Heroes;
    List<recruit_type> Doors => [.. recruit_type.All.Where(row => row.type_group == Data)];

    protected override void OnCreated()
    {
        (windowHeight, listAt) = (FindRectTransform("Root/bg").Height, FindRectTransform("Root/list").Anchored.Y);
        list = FindUICircularScrollView("Root/list/ScrollView");
        list.Init<CallCatProbabilityCardItem>((card, i) =>
        {
            var id = shown[i];
            card.UpdateUI(id);
            card.Tapped = () => ShowDetails(id);
        });
        // The chosen tab can be pressed, too: it shows all careers again.
        foreach (var (i, tab) in Tabs.Index()) Press("Root/tab/" + tab, () => Show(Doors[i]));
        Find<CareerTabs>("Root/careers").Chosen = ShowList;
        Press(["blackBg", "Root/btnClose"], OnClose);
    }

    public override void OnEnable()
    {
        var doors = Doors;
        for (int i = 0; i < Tabs.Length; i++)
        {
            SetActive("Root/tab/" + Tabs[i], i < doors.Count);
            if (i < doors.Count)
                foreach (var side in (string[])["on/text", "off/white"])
                    Say($"Root/tab/{Tabs[i]}/{side}", i + (IsForHeroes ? HeroDoors : Boxes));
        }
        FindToggle("Root/tab/" + Tabs[0]).SetSilently(true);
        SetActive("Root/careers", IsForHeroes);
        float lower = IsForHeroes ? 0 : CareersHeight;
        FindRectTransform("Root/bg").Height = windowHeight - lower;
        var under = FindRectTransform("Root/list");
        under.Anchored = under.Anchored with { Y = listAt + lower };
        Show(doors[0]);
    }

    void Show(recruit_type chosen)
    {
        door = chosen;
        FindGo("Root/probabilityInfo").ShowCells<Image, int[]>(door.probability_show, (card, chance) =>
        {
            var tag = card.Object.Find("tag")!;
            UIUtils.SetSprite(tag.Get<Image>(), $"quality-tag-{QualityOf(chance[1])}");
            tag.Find("text")!.Get<Label>()!.Text = Text(chance[0]);
            card.Object.Find("value")!.Get<Label>()!.Text = Percent(chance[1]);
        });
        int rest = Certain - door.probability_show.Sum(chance => chance[1]);
        Say("Root/txtHeroTip", IsForHeroes ? HeroNotes[Doors.IndexOf(door)] : BoxNote, Percent(rest), door.guarantee_times);
        Find<CareerTabs>("Root/careers").Reset();
        ShowList(career: 0);
    }

    static string Percent(int chance) =>
        string.Create(CultureInfo.InvariantCulture, $"{Math.Round(chance / 100m, 1, MidpointRounding.AwayFromZero):F1}%");

    /// <summary>The quality of what comes this often.</summary>
    int QualityOf(int chance)
    {
        int group = door.GroupDrawnAt(chance);
        return item.Get(recruit_reward.All.First(reward => reward.reward_group == group).reward[0])!.quality;
    }

    void ShowList(int career)
    {
        var rewards = recruit_reward.All.Where(reward => reward is { show: 1, weight: > 0 } && reward.recruit_type == door.id)
            .Select(reward => item.Get(reward.reward[0])!);
        var sorted = IsForHeroes
            ? rewards.Where(row => career == 0 || cat.Get(row.id)?.type == career).OrderBy(row => row.quality)
            : rewards.OrderBy(row => row.subclass).ThenBy(row => row.quality);
        shown = [.. sorted.ThenBy(row => row.id).Select(row => row.id)];
        list.ResetContentRect();
        list.ShowList(shown.Count);
    }

    void ShowDetails(int id)
    {
        // Treasures have a page only once players own them.
        if (!IsForHeroes) return;
        EventName.OpenHeroLevelUpPanel.Raise(id);
        GameUIManager.Open(UIModule.HeroUpGradeUI,
            new HeroUpGradeUI.OpenData(id, [.. shown.Select(hero => cat.Get(hero)!)], IsPreview: true), layerName);
    }
}
