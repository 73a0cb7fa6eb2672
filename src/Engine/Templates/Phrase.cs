namespace Starstack.Engine;

/// <summary>A label's text by id in the game's languages, looked up each time it is shown.</summary>
public sealed class Phrase : Component
{
    [Field] public int Id { get; set; }

    /// <summary>Finds a text in the current language; the game sets it.</summary>
    public static Func<int, string> Lookup { get => LookupOfRun.Value; set => LookupOfRun.Value = value; }

    static readonly PerRun<Func<int, string>> LookupOfRun = new(() => id => $"#{id}");

    /// <summary>Updates all phrases after the language has changed.</summary>
    public static void RefreshAll()
    {
        foreach (var phrase in Stage.Current.Root.GetAllInChildren<Phrase>()) phrase.Refresh();
    }

    protected override void OnCreated() => Refresh();
    protected override void OnShown() => Refresh();

    void Refresh()
    {
        if (Object.Get<Label>() is { } label) label.Text = Lookup(Id);
    }
}
