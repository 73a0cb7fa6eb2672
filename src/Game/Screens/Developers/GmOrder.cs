using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Sends a developers' command when its button is pressed.</summary>
public sealed class GmOrder : Component
{
    public string command = "";

    /// <summary>
    /// The command's arguments: words, or names of fields next to the button. Nothing is sent while one of them is empty.
    /// </summary>
    public string[] args = [];

    protected override void OnCreated() => Object.Get<Button>()!.Clicked.Add(() =>
    {
        string[] words = [.. args.Select(Word)];
        if (words.All(word => word.Length > 0)) Net.SendItemGM(command, string.Join('_', words));
    });

    string Word(string arg)
    {
        var field = Object.Parent!.Find(arg);
        // Options begin with their number.
        if (field?.Get<DropDown>() is { } list) return list.Options[list.Value].Split(' ')[0];
        return field?.Get<TextInput>()?.Text ?? arg;
    }
}
