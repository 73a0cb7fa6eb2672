using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Swings two crossed swords to and fro, one the mirror of the other.</summary>
public sealed class SwordRotation : Component
{
    public SceneObject? sword1, sword2;

    /// <summary>Degrees: how much of a swing passes in a second (360 is once to and fro), and how far the swords turn to each side.</summary>
    public float rotationSpeed = 50, maxRotationAngle = 20;

    float initialRotation1, initialRotation2;

    protected override void OnStarted() => (initialRotation1, initialRotation2) = (sword1?.LocalAngle ?? 0, sword2?.LocalAngle ?? 0);

    /// <summary>Puts both back. They stay so only while this is switched off.</summary>
    public void StopRotate() => Turn(0);

    protected override void OnFrame() => Turn(maxRotationAngle * (float)Math.Sin(Object.Stage.Clock.Time * rotationSpeed * Math.PI / 180));

    void Turn(float degrees)
    {
        if (sword1 != null) sword1.LocalAngle = initialRotation1 + degrees;
        if (sword2 != null) sword2.LocalAngle = initialRotation2 - degrees;
    }
}
