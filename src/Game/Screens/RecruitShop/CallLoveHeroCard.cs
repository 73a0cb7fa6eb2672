namespace Starstack.Game;

/// <summary>A hero that can be wished for. A tap makes the wish or takes it back, a long press shows more about the hero.</summary>
public sealed class CallLoveHeroCard : HeroCell
{
    public Action? Tapped, Held;

    protected override void OnCreated()
    {
        base.OnCreated();
        var button = Object.Get<UIButtonExtended>()!;
        button.OnClickEvent.Add(() =>
        {
            Tapped?.Invoke();
            EventName.CallHeroSelectLoveHero.Raise(this);
        });
        button.OnLongPress.Add(() => Held?.Invoke());
    }

    public void UpdateUI(int heroId, bool isWished)
    {
        Show(heroId, step: 0, level: 0);
        Show("absent", Player.GetCatData(heroId) == null);
        Show("glow", isWished);
        Show("select", isWished);
    }
}
