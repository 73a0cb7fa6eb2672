using System.Collections;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

public enum SoundType { None = 0, MainMenu = 2, Battle = 3, BossBattle = 4 }

/// <summary>
/// Plays one piece of music and any number of effects, by the ids of the table "sound". A clip that must be loaded first
/// is heard a frame later, unless it was cancelled or overtaken in the meantime.
/// </summary>
public sealed class SoundManager : MonoSingleton<SoundManager>
{
    const string SoundDirs = "sound/";
    const double Fade = 0.2;

    readonly Dictionary<string, SoundClip> clips = [];
    readonly Dictionary<string, int> loadingToPlayDic = [];
    readonly List<SoundSource> mAudioSourceList = [];
    SoundSource? _MusicSource;
    string loadingBgm = "";

    /// <summary>Gives the music a fresh source; the one before falls silent for good.</summary>
    public void OnInit() => _MusicSource = Object.Add<SoundSource>();

    public void PlaySoundById(string id, bool loop, float volume, bool isPause = false, bool isFadeIn = false)
    {
        if (sound.Get(id) is not { } row) return;
        var path = PathOf(row);
        if (row.isBg >= 1) PlayMusic(path, row.name, loop, volume, isPause, isFadeIn);
        else PlaySound(path, row.name, loop, volume, isFadeIn);
    }

    /// <summary>Changes the music, unless this piece is playing already.</summary>
    public void PlayMusic(string path, string clipName, bool loop, float volume, bool isPause, bool isFadeIn)
    {
        if (!IsPlaying(clipName, music: true)) Run(StartMusic(path, loop, volume, isPause, isFadeIn));
    }

    public void PlaySound(string path, string clipName, bool loop, float volume, bool isFadeIn)
    {
        volume *= SetUpManger.instance.soundValue;
        var sounding = mAudioSourceList.Find(s => s.IsPlaying && s.Clip?.Name == clipName);
        if (sounding == null || !clips.TryGetValue(path, out var clip))
        {
            Run(StartSound(path, loop, volume, isFadeIn));
            return;
        }
        if (isFadeIn) sounding.Volume = 0;
        sounding.PlayOnce(clip, volume);
        if (isFadeIn) FadeIn(sounding, Fade);
    }

    public bool IsPlaying(string clipName, bool music) => music
        ? _MusicSource is { IsPlaying: true, Clip: { } clip } && clip.Name == clipName
        : mAudioSourceList.Exists(s => s.IsPlaying && s.Clip?.Name == clipName);

    /// <summary>Stops a piece of music, or cancels an effect that waits for its clip.</summary>
    public void StopSoundById(string id)
    {
        if (sound.Get(id) is not { } row) return;
        if (row.isBg < 1) StopSoundByPath(PathOf(row));
        else if (_MusicSource?.Clip?.Name == row.name) _MusicSource.Stop();
    }

    public void StopSoundByPath(string path) => TakeWaiting(path);

    public void StopSound(string clipName, bool isFadeOut, Action? complete = null)
    {
        foreach (var source in mAudioSourceList.Where(s => s.Clip?.Name == clipName))
            if (isFadeOut) FadeOut(source, Fade, complete);
            else source.Stop();
    }

    public void PauseSound(string clipName) => Each(clipName, source => source.Pause());
    public void UnPauseSound(string clipName) => Each(clipName, source => source.Resume());

    public void SetMusicVolume(float volume)
    {
        if (_MusicSource != null) _MusicSource.Volume = volume;
    }

    public void SetSoundVolume(float volume)
    {
        foreach (var source in mAudioSourceList) source.Volume = volume;
    }

    public void StopMusic() => _MusicSource?.Stop();
    public void PauseMusic() => _MusicSource?.Pause();
    public void ContinuePlayeMusic() => _MusicSource?.Resume();

    public void MuteMusic(bool mute)
    {
        if (_MusicSource != null) _MusicSource.Mute = mute;
    }

    public void FadeIn(SoundSource source, double seconds, Action? complete = null)
    {
        source.Volume = 0;
        source.Play();
        Object.Stage.Tweens.To(source, () => source.Volume, v => source.Volume = v, 1, seconds).OnDone(() => complete?.Invoke());
    }

    public void FadeOut(SoundSource source, double seconds, Action? complete = null) =>
        Object.Stage.Tweens.To(source, () => source.Volume, v => source.Volume = v, 0, seconds).OnDone(() =>
        {
            source.Stop();
            complete?.Invoke();
        });

    IEnumerator StartSound(string path, bool loop, float volume, bool isFadeIn)
    {
        if (!clips.ContainsKey(path))
        {
            Load(path);
            yield return null;
            if (!TakeWaiting(path)) yield break;
        }
        if (!clips.TryGetValue(path, out var clip)) yield break;
        var source = GetAudioSource();
        (source.Clip, source.Loop, source.Volume) = (clip, loop, volume);
        if (isFadeIn) FadeIn(source, Fade);
        else source.Play();
    }

    IEnumerator StartMusic(string path, bool loop, float volume, bool isPause, bool isFadeIn)
    {
        loadingBgm = path;
        if (!clips.ContainsKey(path))
        {
            Load(path);
            yield return null;
            if (!TakeWaiting(path)) yield break;
        }
        if (loadingBgm != path || _MusicSource == null || !clips.TryGetValue(path, out var clip)) yield break;
        (_MusicSource.Clip, _MusicSource.Loop, _MusicSource.Volume) = (clip, loop, volume);
        if (isFadeIn && !isPause) FadeIn(_MusicSource, Fade);
        else _MusicSource.Play();
        if (isPause) _MusicSource.Pause();
    }

    void Load(string path)
    {
        loadingToPlayDic[path] = loadingToPlayDic.GetValueOrDefault(path) + 1;
        if (ResManager.Instance.LoadSound(path) is { } clip) clips[path] = clip;
    }

    /// <summary>Takes one of the plays that wait for a clip; false when there is none left.</summary>
    bool TakeWaiting(string path)
    {
        if (!loadingToPlayDic.TryGetValue(path, out int waiting)) return false;
        if (waiting > 1) loadingToPlayDic[path] = waiting - 1;
        else loadingToPlayDic.Remove(path);
        return true;
    }

    SoundSource GetAudioSource()
    {
        if (mAudioSourceList.Find(s => !s.IsPlaying) is { } idle) return idle;
        var source = Object.Add<SoundSource>();
        mAudioSourceList.Add(source);
        return source;
    }

    void Each(string clipName, Action<SoundSource> act)
    {
        foreach (var source in mAudioSourceList)
            if (source.Clip?.Name == clipName) act(source);
    }

    static string PathOf(sound row) => row.dirName.Length > 1 ? $"{SoundDirs}{row.dirName}/{row.name}" : SoundDirs + row.name;
}

/// <summary>The short way to sounds.</summary>
public static class GameSound
{
    public static void PlayMusic(string id, float volume, bool isPause = false) => SoundManager.Instance.PlaySoundById(id, true, volume, isPause);

    public static void PlaySound(string id, float volume = 1) =>
        SoundManager.Instance.PlaySoundById(id, false, volume * SetUpManger.instance.soundValue);
}
