namespace Starstack.Game;

/// <summary>A hero's card in the roster's list.</summary>
public sealed class DragPause : HeroCell
{
    /// <summary>Called with the card when it is tapped.</summary>
    public Action<DragPause>? Tapped;

    protected override void OnCreated()
    {
        base.OnCreated();
        Press(() => Tapped?.Invoke(this));
    }

    /// <param name="canRise">Whether the hero can be made stronger right now.</param>
    public void UpdateUI(int heroId, bool canRise)
    {
        Show(heroId);
        bool isNew = !absent && Player.IsNewHero(heroId);
        Show("NewIcon", isNew);
        Show("redPoint", isNew || canRise);
    }
}
