namespace Starstack.Tables;

/// <summary>What rankings go by: their rows in <see cref="rank_total"/>, which has none for the arena.</summary>
public enum RankingType { CombatRanking = 1, MainStageRanking = 2, TowerChallengeRanking = 3, ArenaRanking = 4 }
