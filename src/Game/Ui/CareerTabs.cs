namespace Starstack.Game;

/// <summary>Tabs that leave one career in a list of heroes; the first one shows all. The word "careers" of the templates.</summary>
public sealed class CareerTabs : ScreenPart
{
    const int Careers = 6;

    /// <summary>Called with the career that was chosen, 0 for all.</summary>
    public Action<int>? Chosen { get; set; }

    protected override void OnCreated()
    {
        foreach (int career in Enumerable.Range(0, Careers + 1)) Tab($"career{career}", () => Chosen?.Invoke(career));
    }

    /// <summary>All careers again, without a word to anybody.</summary>
    public void Reset() => FindToggle("career0").SetSilently(true);
}
