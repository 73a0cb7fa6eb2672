namespace Starstack.Game;

public static class MathUtils
{
    /// <summary>The nearest whole number, halves away from zero: the rounding of damage, healing, rewards and costs.</summary>
    public static int round(float value) => (int)Math.Round((double)value, MidpointRounding.AwayFromZero);
}
