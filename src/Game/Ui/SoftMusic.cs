using Starstack.Engine;

namespace Starstack.Game;

/// <summary>While this shows, the music is at half its volume.</summary>
public sealed class SoftMusic : Component
{
    static void SetMusic(float share) => SoundManager.Instance.SetMusicVolume(SetUpManger.instance.BgMusicValue * share);

    protected override void OnCreated() => WhileLive(() => SetMusic(0.5f), () => SetMusic(1));
}
