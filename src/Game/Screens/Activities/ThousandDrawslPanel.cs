using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A ladder of tickets: each level of the campaign brings some. Any button takes all that are due.</summary>
public sealed class ThousandDrawslPanel : BasePannel
{
    const int Further = 6301, More = 6302, NoneLost = 6303, Chapter = 6304;
    const int NamesChapter = 2;

    UICircularScrollView steps = null!;

    static IReadOnlyList<thousand_draw> Ladder => thousand_draw.All;
    static IEnumerable<thousand_draw> Taken => Ladder.Where(step => step.id < Town.thousandDrawInfo.next_reward_id);
    static int Tickets(IEnumerable<thousand_draw> steps) => steps.Sum(step => step.reward.At(0, 1));

    protected override void OnCreated()
    {
        steps = FindUICircularScrollView("steps");
        steps.Init((cell, number) => Show(cell.GetInChildren<GiftCard>()!, Ladder[number - 1]));
        Press("closeBtn", OnClose);
        Press("takeBtn", Town.ThousandDrawsReciveReward);
        Hear(EventName.ReshThousandDraws, Refresh);
    }

    public override void OnEnable()
    {
        Refresh();
        steps.ScrollTo(Taken.Count() + 1);
    }

    public override void OnDisable() => Town.CalRedPPointThrousandDraw();

    public override void SwitchLanguages() => Refresh();

    void Refresh()
    {
        SetText("promise", string.Concat(((int[])[Further, More, NoneLost]).Select(LangageContent.GetLangage)));
        var (taken, all) = (Tickets(Taken), Tickets(Ladder));
        SetText("count", $"{taken}/{all}");
        FindImage("bar/fill").FillAmount = (float)taken / all;
        bool ready = Ladder.Any(step => StateOf(step) == GiftState.Ready);
        SetActive("takeBtn/red-dot", ready);
        // The grey button can still be pressed, to say when there is more.
        SetSprite("takeBtn", ready ? "button-large-green" : "button-large-grey");
        steps.ShowList(Ladder.Count);
    }

    static GiftState StateOf(thousand_draw step) =>
        CampaignGifts.Of(step, Town.thousandDrawInfo.next_reward_id, Levels.finishLevelId);

    static void Show(GiftCard card, thousand_draw step)
    {
        var state = StateOf(step);
        card.Wanted = Town.ThousandDrawsReciveReward;
        card.Show(Condition(step), step.reward.Items(), state);
        card.FindGo("lock").Active = state == GiftState.Later;
    }

    static string Condition(thousand_draw step) => level.Get(step.level) is not { } row ? ""
        : step.show_mode == NamesChapter ? Text(Chapter, row.chapter.At(0)) : CampaignPlan.NameOf(row.id);
}
