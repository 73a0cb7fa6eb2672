using Starstack.Tables;

namespace Starstack.Server;

/// <summary>Texts that the game stores on the server under names of its choice, and gets back unchanged.</summary>
sealed class Notes : Feature
{
    const int Most = 64, LongestName = 64;

    /// <summary>The maximum length of all notes together: they are kept as one text, which is rewritten with each change.</summary>
    const int Room = 1 << 18;

    public Dictionary<string, string> texts = [];

    public void Clear(string name)
    {
        if (texts.ContainsKey(name)) texts[name] = KeptTexts.Nothing;
    }

    [Handles(Protocol.PlayerPrefsInfo.proto_mod, Protocol.PlayerPrefsInfo.proto_kvstore_List)]
    s2c_kvstore_get_info All() => new() { kv_list = [.. texts.Select(text => new sskv { key = text.Key, value = text.Value })] };

    [Handles(Protocol.PlayerPrefsInfo.proto_mod, Protocol.PlayerPrefsInfo.proto_kvstore_Get)]
    s2c_kvstore_get One(c2s_kvstore_get ask) => new() { value = texts.GetValueOrDefault(ask.key ?? "", "") };

    [Handles(Protocol.PlayerPrefsInfo.proto_mod, Protocol.PlayerPrefsInfo.proto_kvstore_Set)]
    void Set(c2s_kvstore_set_Info ask)
    {
        Refuse.Unless(ask.key is { Length: > 0 and <= LongestName } && (texts.ContainsKey(ask.key) || texts.Count < Most),
            Refusal.NotPossible);
        texts[ask.key] = ask.value ?? KeptTexts.Nothing;
        Refuse.Unless(texts.Values.Sum(text => text.Length) <= Room, Refusal.NotPossible);
    }
}
