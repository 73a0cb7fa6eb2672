using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A screen with seven days and their gifts; the last one is the largest.</summary>
public abstract class GiftDaysPanel : BasePannel
{
    const int DayNumber = 6001;

    readonly GiftCard[] cards = new GiftCard[GiftDays.Count];

    protected static playerModel Player => PlayerManager.instance.SelfPlayer;

    protected override void OnCreated()
    {
        for (int i = 0; i < cards.Length; i++)
        {
            int day = i + 1;
            cards[i] = Find<GiftCard>($"bg/day{day}");
            cards[i].Wanted = () =>
            {
                Take(day);
                Refresh();
            };
            cards[i].Missed = () => MakeUp(day);
        }
        Press("bgBlack", () => Find<PopIn>("bg").Leave(OnClose));
    }

    public override void OnEnable() => Refresh();
    public override void SwitchLanguages() => Refresh();

    protected virtual void Refresh()
    {
        for (int i = 0; i < cards.Length; i++)
            cards[i].Show(LangageContent.GetLangage(DayNumber).FormatWith(i + 1), Gifts(i + 1).Items(), State(i + 1));
    }

    protected abstract GiftState State(int day);
    protected abstract int[][] Gifts(int day);
    protected abstract void Take(int day);
    protected virtual void MakeUp(int day) { }
}
