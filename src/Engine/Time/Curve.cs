namespace Starstack.Engine;

/// <summary>A smooth curve through points of (time, value), as templates write it: "0,0|0.3,1.1|1,1".</summary>
public sealed class Curve(params (float Time, float Value)[] keys)
{
    readonly Func<float, float> at = Ease.Through(keys);

    public float At(float time) => at(time);
}
