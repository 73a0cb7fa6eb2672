namespace Starstack.Tables;

/// <summary>The moment that sets off a buff.</summary>
public enum BuffCondition
{
    None = 0, UseSkill = 1, ToDamage = 2, FromDamage = 3, TargetBloodRange = 4, TargetDamagePercent = 5, OneDamagePercent = 6,
    CritEnemy = 7, SelfDodge = 8, KillEnemy = 9, Dead = 10, EnterRound = 11, AfterSkill = 12, DirectAttack = 15, DamageOverflow = 21,
}
