using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Turns its node until it is told to stop, or hidden; then it waits for <see cref="Play"/>.</summary>
public sealed class RotationAnim : Component
{
    /// <summary>Degrees a second.</summary>
    public float rotationSpeed = 50;

    public bool isClockwise, isPlay = true;

    public void Play() => isPlay = true;

    public void Stop() => isPlay = false;

    protected override void OnFrame()
    {
        if (isPlay) Object.LocalAngle += (float)(Object.Stage.Clock.Delta * (isClockwise ? -rotationSpeed : rotationSpeed));
    }

    protected override void OnHidden() => Stop();
}
