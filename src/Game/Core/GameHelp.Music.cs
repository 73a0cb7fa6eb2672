using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Music by its kind.</summary>
public static partial class GameHelp
{
    /// <summary>Plays some music of a kind; nothing when there is none.</summary>
    public static void PlayRandomMusic(SoundType kind, float musicVolume)
    {
        if (!State.soundDictionary.TryGetValue((int)kind, out var rows)) return;
        var row = rows[Stage.Current.LooksRandom.Range(0, rows.Count)];
        if (kind == SoundType.BossBattle) State.currentBossClip = row.id;
        GameSound.PlayMusic(row.id, musicVolume);
    }
}
