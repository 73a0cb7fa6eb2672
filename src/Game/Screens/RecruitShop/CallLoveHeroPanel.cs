using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Where players wish for heroes: the wishing door's guaranteed draw brings one of them. It opens with that door's id.</summary>
public sealed class CallLoveHeroPanel : BasePannel<int>
{
    readonly List<recruit_reward> all = [];
    List<recruit_reward> shown = [];
    UICircularScrollView list = null!;

    protected override void OnCreated()
    {
        list = FindUICircularScrollView("ScrollView");
        list.Init<CallLoveHeroCard>((card, i) =>
        {
            var reward = shown[i];
            card.UpdateUI(reward.reward[0], Player.GetWishItem(Data).Contains(reward.id));
            card.Tapped = () => Wish(reward.id);
            card.Held = () =>
                GameUIManager.Open(UIModule.HeroUpGradeUI,
                    new HeroUpGradeUI.OpenData(reward.reward[0], [.. shown.Select(Hero)], IsPreview: true), layerName);
        });
        Find<CareerTabs>("careers").Chosen = Show;
        Press(["SureBtn", "closeBtn"], OnClose);
    }

    /// <summary>Lists the heroes, the best first; among equals, those that the player lacks.</summary>
    public override void OnEnable()
    {
        all.Clear();
        all.AddRange(recruit_reward.All.Where(reward => reward.wish_choose == 1 && reward.recruit_type == Data)
            .OrderByDescending(reward => Hero(reward).quality).ThenBy(reward => Player.GetCatData(reward.reward[0]) != null)
            .ThenByDescending(reward => reward.reward[0]));
        Find<CareerTabs>("careers").Reset();
        Show(career: 0);
    }

    public override void OnDisable() => EventName.CallLoveHeroPanelClose.Raise();

    static cat Hero(recruit_reward reward) => cat.Get(reward.reward[0])!;

    void Show(int career)
    {
        shown = [.. all.Where(reward => career == 0 || Hero(reward).type == career)];
        list.ResetContentRect();
        list.ShowList(shown.Count);
    }

    /// <summary>Makes a wish, or takes it back. One wish too many replaces the oldest.</summary>
    void Wish(int reward)
    {
        var wishes = Player.GetWishItem(Data);
        if (wishes.Contains(reward)) Player.RemoveWishItem(Data, reward);
        else
        {
            if (wishes.Count >= recruit_type.Get(Data)!.wish_number) Player.RemoveWishItem(Data, wishes[0]);
            Player.AddWishItem(Data, reward);
        }
        list.UpdateList();
    }
}
