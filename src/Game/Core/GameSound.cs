using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Shortcuts for sounds.</summary>
public static class GameSound
{
    public static void PlayMusic(string id, float volume, bool isPause = false) =>
        SoundManager.Instance.PlaySoundById(id, true, volume, isPause);

    /// <summary>Plays an effect once. The player's volume counts twice: here, and where it is played.</summary>
    public static void PlaySound(string id, float volume = 1, float pitch = 1)
    {
        SoundManager.Instance.PlaySoundById(id, false, volume * SetUpManger.instance.soundValue, pitch: pitch);
        GameLog.Log($"soundId{id}");
    }

    /// <summary>Plays the sound of a victory or a defeat. The music pauses until it is told to go on, or other music begins.</summary>
    public static void PlayOutcome(bool won) => SoundManager.Instance.PlayJingle(won ? SoundIds.Victory : SoundIds.Defeat);
}
