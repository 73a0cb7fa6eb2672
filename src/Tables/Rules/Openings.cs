namespace Starstack.Tables;

/// <summary>When parts of the game open.</summary>
public static class Openings
{
    /// <summary>A condition of <see cref="function_open"/>; one of another kind never comes true.</summary>
    public static bool Met(int[] condition, int teamLevel, int highestLevelPassed) => condition switch
    {
        [1, var level] => teamLevel >= level,
        [2, var passed] => highestLevelPassed >= passed,
        _ => false,
    };
}
