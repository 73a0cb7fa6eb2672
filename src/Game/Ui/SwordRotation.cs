using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Swings two crossed swords to and fro, one the mirror of the other.</summary>
public sealed class SwordRotation : Component
{
    public SceneObject? sword1, sword2;

    /// <summary>The speed, where 360 means one swing to and fro each second; and how many degrees the swords turn to each side.</summary>
    public float rotationSpeed = 50, maxRotationAngle = 20;

    float initialRotation1, initialRotation2;

    protected override void OnStarted() => (initialRotation1, initialRotation2) = (sword1?.LocalAngle ?? 0, sword2?.LocalAngle ?? 0);

    /// <summary>Puts both back. Switch this component off as well, or they go on swinging.</summary>
    public void StopRotate() => Turn(0);

    protected override void OnFrame() => Turn(maxRotationAngle * (float)Math.Sin(Object.Stage.Clock.Time * rotationSpeed * Math.PI / 180));

    void Turn(float degrees)
    {
        if (sword1 != null) sword1.LocalAngle = initialRotation1 + degrees;
        if (sword2 != null) sword2.LocalAngle = initialRotation2 - degrees;
    }
}
