namespace Starstack.Game;

/// <summary>Counts what a separate scene earns and spends. What the player really owns is in the bag.</summary>
public sealed class PlayerResourceManager : MonoSingleton<PlayerResourceManager>
{
    public int Gold { get; private set; }
    public int Wood { get; private set; }
    public int Iron { get; set; }
    public int ExperienceScrolls { get; set; }

    public event Action? OnResourcesUpdated;

    /// <summary>Destroys this one if there already is another.</summary>
    protected override void Init()
    {
        if (Instance != this) Object.Destroy();
    }

    public void AddGold(int amount)
    {
        Gold += amount;
        OnResourcesUpdated?.Invoke();
    }

    public void AddWood(int amount)
    {
        Wood += amount;
        OnResourcesUpdated?.Invoke();
    }

    /// <summary>Spends wood. Returns false, and spends nothing, when there isn't enough.</summary>
    public bool TrySpendWood(int amount)
    {
        if (Wood < amount) return false;
        AddWood(-amount);
        return true;
    }
}
