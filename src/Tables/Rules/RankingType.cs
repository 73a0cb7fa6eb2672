namespace Starstack.Tables;

/// <summary>What rankings go by: their rows in <see cref="rank_total"/>.</summary>
public enum RankingType { CombatRanking = 1, MainStageRanking = 2, TowerChallengeRanking = 3, ArenaRanking = 4 }
