using Starstack.Tables;

namespace Starstack.Game;

public static class MathUtils
{
    /// <summary>The nearest whole number, halves away from zero: the rounding of damage, healing, rewards and costs.</summary>
    public static int round(float value) => Goods.Rounded(value);
}
