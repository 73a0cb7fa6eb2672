using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Gives stars to the cats of a walk before it starts, one per tap. The word "star-ups" of the templates.</summary>
public sealed class UpgradeStarTemplate : ScreenPart
{
    const int Full = 7108, NoMoreToday = 1515;

    HeroTemplate[] cells = [];

    protected override void OnCreated()
    {
        cells = [.. Enumerable.Range(1, LineUps.Places).Select(i => Find<HeroTemplate>($"cats/cat{i}"))];
        foreach (var cell in cells) cell.Tapped += Raise;
        Hear(EventName.ExpeditionLvupHero, OnRaised);
        Hear(EventName.MaincopyExpeditionRefresh, OnShown);
        HearRefused<ExpeditionLvupHero>(asked => Array.Find(cells, cell => cell.Hero?.id == asked.hero_id)?.Unlock());
    }

    protected override void OnShown()
    {
        int top = expedition.Get(Walk.lv)?.star_max ?? 0;
        for (int i = 0; i < LineUps.Places; i++) cells[i].InitShow(Walk.hero_position_obj_list.ElementAtOrDefault(i), top);
        ShowCount();
    }

    void ShowCount() => SetText("count", $"{Walk.left_hero_star_up_times}");

    void OnRaised()
    {
        foreach (var cell in cells) cell.RefreshStar();
        ShowCount();
    }

    void Raise(HeroTemplate cell)
    {
        if (Walk.left_hero_star_up_times < 1) GameHelp.ShowTip(NoMoreToday);
        else if (cell.IsFull) GameHelp.ShowTip(Full);
        else Net.SnedExpeditionLvupHero(cell.Hero!.id);
    }
}
