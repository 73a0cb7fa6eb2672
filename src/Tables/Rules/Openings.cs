namespace Starstack.Tables;

/// <summary>Parts of the game that open, by their rows in <see cref="function_open"/>, and when they do.</summary>
public static class Openings
{
    /// <summary>No row: open from the beginning.</summary>
    public const int Always = 0;

    public const int Heroes = 1010, HeroLevels = 1011, HeroQualities = 1012, Temple = 1020, Artifacts = 1030, Workshop = 1031,
        Equipment = 1040, Campaign = 2020, EliteLevels = 2021;

    /// <summary>Side modes have the same number in <see cref="gameplay_manage"/>.</summary>
    public const int Tower = 2012, Expedition = 2013, Trials = 2014, Arena = 2015, CoinCopy = 2031, ExperienceCopy = 2032;

    public const int Shop = 3010, Bag = 3030, Tasks = 3040, DailyTasks = 3041, WeeklyTasks = 3042, Achievements = 3043,
        Summons = 3050, HeroDoors = 3051, TreasureBox = 3052, Wishes = 3056, Settings = 3060, Mail = 3066, Rankings = 3070, Speed = 3080,
        Town = 4010, Research = 4015, Bounties = 4016, Club = 4040, ClubSignIn = 4060, SignIn = 5010, IdleChest = 5026,
        OnlineRewards = 5031, ThousandDraws = 5036,
        Cards = 6010, Activities = 6020, ShortTasks = 6030, PremiumPass = 6040, StarterPack = 6050, DiamondShop = 6061;

    /// <summary>Whether a condition of <see cref="function_open"/> holds: a team level, or a level passed. Other kinds never do.</summary>
    public static bool Met(int[] condition, int teamLevel, int highestLevelPassed) => condition switch
    {
        [1, var level] => teamLevel >= level,
        [2, var passed] => highestLevelPassed >= passed,
        _ => false,
    };
}
