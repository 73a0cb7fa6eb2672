namespace Starstack.Game;

/// <summary>Texts that several screens of the town use.</summary>
static class TownTexts
{
    public const int Minute = 1724, ResearchSpeed = 7314, AtLevel = 7375, NeedsBuilding = 7317, Makes = 7418,
        CastleFirst = 7421, Finished = 7441;
    const int Castle = 7321;

    /// <summary>"Needs Castle level 5".</summary>
    public static string CastleAt(object level) => Text(AtLevel, Text(Castle), level);
}
