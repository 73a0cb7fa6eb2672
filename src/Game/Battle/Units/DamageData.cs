namespace Starstack.Game;

/// <summary>What a unit has done in a fight, as the statistics list it.</summary>
public sealed class DamageData
{
    public int heroId, star;
    public float atkDamageValue, apDamageValue, allDamageValue, treatValue, sufferAtkDamageValue, sufferApDamageValue, allSufferDamageValue;

    public void OnClearDamage() =>
        atkDamageValue = apDamageValue = allDamageValue = treatValue = sufferAtkDamageValue = sufferApDamageValue =
            allSufferDamageValue = 0;
}
