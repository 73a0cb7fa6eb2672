namespace Starstack.Tables;

/// <summary>What the lists of the best go by: their rows in <see cref="rank_total"/>.</summary>
public enum RankingType { CombatRanking = 1, MainStageRanking = 2, TowerChallengeRanking = 3, ArenaRanking = 4 }
