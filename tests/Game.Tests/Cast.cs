namespace Starstack.Game.Tests;

/// <summary>Who plays in tests: cats and monsters of the tables, by the names on their cards.</summary>
static class Cast
{
    public const int Ginger = 1101, Majesty = 1104, AwakeMajesty = 1105, Bucket = 1201, SirTin = 1202, Shush = 1301, Tada = 1302,
        Inky = 1401, Flurry = 1402, Ladle = 1501, Sunny = 1502, Twang = 1601, Peach = 1602;
    public const int Scout = 20011, Jelly = 20031, Teapot = 20041, Magpie = 20051, Hothead = 20071, Admiral = 20151, Crab = 20161,
        Spritzer = 20181, Fishbowl = 20201, Mammoth = 20241, SmallJelly = 20261, Goldfish = 20281;
}
