using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Music and sounds by their kind.</summary>
public static partial class GameHelp
{
    /// <summary>Plays some music of a kind; nothing when there is none.</summary>
    public static void PlayRandomMusic(SoundType kind, float musicVolume)
    {
        if (Drawn(kind) is { } id) GameSound.PlayMusic(id, musicVolume);
    }

    /// <summary>The same at the volume that the player has set.</summary>
    public static void PlayRandomMusic(SoundType kind) => PlayRandomMusic(kind, SetUpManger.instance.BgMusicValue);

    /// <summary>Plays a sound of a kind; nothing when there is none.</summary>
    public static void PlayRandomSound(SoundType kind, bool isLoop, float musicVolume, bool pause, bool isFadeIn)
    {
        if (Drawn(kind) is { } id) SoundManager.Instance.PlaySoundById(id, isLoop, musicVolume, pause, isFadeIn);
    }

    static string? Drawn(SoundType kind) =>
        State.soundDictionary.TryGetValue((int)kind, out var rows) ? rows[Stage.Current.LooksRandom.Range(0, rows.Count)].id : null;
}
