using Starstack.Engine;

namespace Starstack.Game;

/// <summary>On a button of the developers' commands: sends one of them.</summary>
public sealed class GmOrder : Component
{
    public string command = "";

    /// <summary>What the command is about: words, or fields beside the button by their names. Nothing is sent while one of them is empty.</summary>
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
