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
    readonly Dictionary<sound, string> paths = [];
    readonly Dictionary<string, int> loadingToPlayDic = [];
    readonly List<SoundSource> mAudioSourceList = [];

    /// <summary>What hushes the music for now, each with the share of its volume that remains.</summary>
    readonly Dictionary<object, float> hushes = [];

    SoundSource? _MusicSource;

    /// <summary>The volume asked for, before any hush.</summary>
    float musicVolume = 1;
    string loadingBgm = "";

    /// <summary>The sound that the music pauses for.</summary>
    string jingle = "";

    /// <summary>Gives the music a fresh source; the previous one falls silent for good.</summary>
    public void OnInit()
    {
        StopMusic();
        _MusicSource = Object.Add<SoundSource>();
    }

    public void PlaySoundById(string id, bool loop, float volume, bool isPause = false, bool isFadeIn = false, float pitch = 1)
    {
        if (sound.Get(id) is not { } row) return;
        var path = PathOf(row);
        if (row.isBg >= 1) PlayMusic(path, row.name, loop, volume, isPause, isFadeIn);
        else PlaySound(path, row.name, loop, volume, isFadeIn, pitch);
    }

    /// <summary>Changes the music, unless this piece is playing already.</summary>
    public void PlayMusic(string path, string clipName, bool loop, float volume, bool isPause, bool isFadeIn)
    {
        if (IsPlaying(clipName, music: true)) return;
        loadingBgm = path;
        Run(WithClip(path, clip =>
        {
            // Other music may have been asked for since.
            if (loadingBgm != path || _MusicSource == null) return;
            EndJingle();
            musicVolume = volume;
            Start(_MusicSource, clip, loop, HushedVolume, isFadeIn && !isPause);
            if (isPause) _MusicSource.Pause();
        }));
    }

    public void PlaySound(string path, string clipName, bool loop, float volume, bool isFadeIn, float pitch = 1)
    {
        volume *= SetUpManger.instance.soundValue;
        var sounding = Sounding(clipName);
        if (!clips.TryGetValue(path, out var clip)) StartLoaded(path, loop, volume, isFadeIn, pitch);
        else if (sounding == null) Start(GetAudioSource(), clip, loop, volume, isFadeIn, pitch);
        else if (isFadeIn) FadeIn(sounding, Fade);
        // The source's own volume counts on top.
        else sounding.PlayOnce(clip, sounding.Volume > 0 ? volume / sounding.Volume : volume, pitch);
    }

    // Separate, so that only a sound's first time pays for a delegate.
    void StartLoaded(string path, bool loop, float volume, bool isFadeIn, float pitch) =>
        Run(WithClip(path, loaded => Start(GetAudioSource(), loaded, loop, volume, isFadeIn, pitch)));

    public bool IsPlaying(string clipName, bool music) => music
        ? _MusicSource is { IsPlaying: true, Clip: { } clip } && clip.Name == clipName
        : Sounding(clipName) != null;

    SoundSource? Sounding(string clipName)
    {
        foreach (var source in mAudioSourceList)
            if (source.IsPlaying && source.Clip?.Name == clipName) return source;
        return null;
    }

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
        musicVolume = volume;
        if (_MusicSource != null) _MusicSource.Volume = HushedVolume;
    }

    float HushedVolume => musicVolume * hushes.Values.Append(1).Min();

    /// <summary>Lowers the music to a share of its volume, until the same object ends the hush. The softest of several counts.</summary>
    public void HushMusic(object by, float share)
    {
        hushes[by] = share;
        SetMusicVolume(musicVolume);
    }

    public void EndHush(object by)
    {
        hushes.Remove(by);
        SetMusicVolume(musicVolume);
    }

    /// <summary>Plays the music at its own volume again, since the player is choosing that by ear.</summary>
    public void EndHushes()
    {
        hushes.Clear();
        SetMusicVolume(musicVolume);
    }

    public void SetSoundVolume(float volume)
    {
        foreach (var source in mAudioSourceList) source.Volume = volume;
    }

    public void StopMusic() => _MusicSource?.Stop();
    public void PauseMusic() => _MusicSource?.Pause();

    public void ContinuePlayeMusic()
    {
        EndJingle();
        _MusicSource?.Resume();
    }

    /// <summary>Plays a sound instead of the music. It fades out when the music goes on, or other music begins.</summary>
    public void PlayJingle(string id)
    {
        PauseMusic();
        GameSound.PlaySound(jingle = id);
    }

    void EndJingle()
    {
        if (sound.Get(jingle) is { } row) StopSound(row.name, isFadeOut: true);
        jingle = "";
    }

    public void MuteMusic(bool mute)
    {
        if (_MusicSource != null) _MusicSource.Mute = mute;
    }

    /// <summary>Plays a source and lets it rise to full volume.</summary>
    public void FadeIn(SoundSource source, double seconds, Action? complete = null)
    {
        source.Volume = 0;
        source.Play();
        FadeTo(1, source, seconds, "音频渐入完成", complete);
    }

    /// <summary>Lets a source fall silent, then stops it.</summary>
    public void FadeOut(SoundSource source, double seconds, Action? complete = null) =>
        FadeTo(0, source, seconds, "音频渐出完成", () =>
        {
            source.Stop();
            complete?.Invoke();
        });

    void FadeTo(float volume, SoundSource source, double seconds, string report, Action? complete) =>
        Object.Stage.Tweens.To(source, () => source.Volume, v => source.Volume = v, volume, seconds).OnDone(() =>
        {
            Object.Stage.Log.Info(report);
            complete?.Invoke();
        }).RealTime();

    /// <summary>The clip of a path, or null. A missing clip is looked for again at the next request.</summary>
    public SoundClip? LoadClip(string path)
    {
        if (clips.TryGetValue(path, out var known)) return known;
        if (ResManager.Instance.LoadSound(path) is not { } loaded) return null;
        return clips[path] = loaded;
    }

    /// <summary>The clip of a sound, if it was loaded before.</summary>
    public SoundClip? ReturnClips(string id) => sound.Get(id) is { } row ? clips.GetValueOrDefault(PathOf(row)) : null;

    /// <summary>Ends the music and all effects, and forgets all clips.</summary>
    public void ClearAudioClip()
    {
        foreach (var source in mAudioSourceList) source.Remove();
        mAudioSourceList.Clear();
        loadingToPlayDic.Clear();
        if (_MusicSource != null) _MusicSource.Clip = null;
        clips.Clear();
    }

    /// <summary>Plays a known clip at once, any other a frame later, unless it was cancelled by then.</summary>
    IEnumerator WithClip(string path, Action<SoundClip> play)
    {
        if (!clips.TryGetValue(path, out var clip))
        {
            loadingToPlayDic[path] = loadingToPlayDic.GetValueOrDefault(path) + 1;
            yield return null;
            clip = LoadClip(path);
            if (!TakeWaiting(path)) yield break;
        }
        if (clip != null) play(clip);
    }

    void Start(SoundSource source, SoundClip clip, bool loop, float volume, bool isFadeIn, float pitch = 1)
    {
        // It may still be fading out the previous sound.
        source.KillTweens();
        (source.Clip, source.Loop, source.Volume) = (clip, loop, volume);
        if (isFadeIn) FadeIn(source, Fade);
        else source.Play(pitch);
    }

    /// <summary>Removes one of the requests that wait for a clip; false when there is none left.</summary>
    bool TakeWaiting(string path)
    {
        if (!loadingToPlayDic.TryGetValue(path, out int waiting)) return false;
        if (waiting > 1) loadingToPlayDic[path] = waiting - 1;
        else loadingToPlayDic.Remove(path);
        return true;
    }

    SoundSource GetAudioSource()
    {
        // Only silent ones: a new sound would change the volume of what a source still plays.
        if (mAudioSourceList.Find(s => s.IsSilent) is { } idle) return idle;
        var source = Object.Add<SoundSource>();
        mAudioSourceList.Add(source);
        return source;
    }

    void Each(string clipName, Action<SoundSource> act)
    {
        foreach (var source in mAudioSourceList)
            if (source.Clip?.Name == clipName) act(source);
    }

    string PathOf(sound row)
    {
        if (!paths.TryGetValue(row, out var path))
            paths[row] = path = row.dirName.Length > 1 ? $"{SoundDirs}{row.dirName}/{row.name}" : SoundDirs + row.name;
        return path;
    }
}
