namespace Starstack.Game;

/// <summary>What a unit has done in a fight, as the statistics list it.</summary>
public sealed class DamageData
{
    /// <summary>The hero, its step of quality, and its stars in the fight.</summary>
    public int heroId, quality, star;
    public float atkDamageValue, apDamageValue, allDamageValue, treatValue, sufferAtkDamageValue, sufferApDamageValue, allSufferDamageValue;

    public void OnClearDamage() =>
        atkDamageValue = apDamageValue = allDamageValue = treatValue = sufferAtkDamageValue = sufferApDamageValue =
            allSufferDamageValue = 0;
}
