using Starstack.Engine;

namespace Starstack.Game;

/// <summary>While this shows, the music is at half its volume.</summary>
public sealed class SoftMusic : Component
{
    protected override void OnCreated() =>
        WhileLive(() => SoundManager.Instance.HushMusic(this, 0.5f), () => SoundManager.Instance.EndHush(this));
}
