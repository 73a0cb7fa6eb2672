using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Starstack.Engine;
using static SDL.SDL3;

namespace Starstack.Desktop;

/// <summary>Plays the game's mixer on the machine's sound device. Without one the game is silent until one is plugged in.</summary>
public sealed unsafe class SoundOutput : IDisposable
{
    readonly Stage stage;
    SDL_AudioStream* stream;
    GCHandle mixer;
    bool held;

    public SoundOutput(Stage stage)
    {
        this.stage = stage;
        mixer = GCHandle.Alloc(stage.Sound);
        stage.Paused += Hold;
        // Twice as much as usual is mixed ahead, or the sound breaks off whenever other programs are busy.
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "2048");
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO) || !Open()) stage.Log.Warn($"no sound: {SDL_GetError()}");
    }

    /// <summary>
    /// Opens a device that was plugged in, unless one is open already: from then on the system itself switches between them.
    /// </summary>
    public void OnDeviceAdded()
    {
        if (stream == null) Open();
    }

    bool Open()
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = SoundMixer.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, GCHandle.ToIntPtr(mixer));
        if (stream == null) return false;
        Hold(held);
        stage.Sound.Heard = true;
        // Loops that started unheard start again: the game's music begins before any device is open.
        foreach (var music in stage.Root.GetAllInChildren<SoundSource>().Where(source => source is { Loop: true, IsPlaying: true }))
            music.Play();
        return true;
    }

    /// <summary>Pauses or resumes the device.</summary>
    void Hold(bool paused)
    {
        held = paused;
        if (stream == null) return;
        if (paused) SDL_PauseAudioStreamDevice(stream);
        else SDL_ResumeAudioStreamDevice(stream);
    }

    /// <summary>Runs on the device's own thread.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Feed(nint mixer, SDL_AudioStream* stream, int wanted, int total)
    {
        const int most = 1024;
        float* samples = stackalloc float[most];
        var source = (SoundMixer)GCHandle.FromIntPtr(mixer).Target!;
        // Whole pairs of left and right.
        for (int left = (wanted / sizeof(float) + 1) & ~1; left > 0; left -= most)
        {
            int count = Math.Min(left, most);
            source.Mix(new Span<float>(samples, count));
            SDL_PutAudioStreamData(stream, (nint)samples, count * sizeof(float));
        }
    }

    public void Dispose()
    {
        if (stream != null) SDL_DestroyAudioStream(stream);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        mixer.Free();
    }
}
