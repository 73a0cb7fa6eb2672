namespace Starstack.Game;

/// <summary>Single properties that buffs set on a unit, for damage, healing and mana to read. Buffs set them back when they end.</summary>
public sealed class SkillBuffProperty
{
    /// <summary>The present normal attack has brought its mana already.</summary>
    public bool isAddMp;

    // Parts of what is usual: mana, healing and damage that the unit gets; damage that it gives back. Each buff adds its own to them
    // and takes away no other's.
    public float addMpRate, healingRate, addDamageRate, physicalReboundRate, magicReboundRate;

    // Normal attacks that deal more, and those that deal something besides
    public float addNormalDamage, normalAloneDamage;
    public int normalDamageCount, normalAloneDamageCount;

    /// <summary>The cat that it is linked with; 0 is none.</summary>
    public int linkTargetId;
    public int shieldValue;

    /// <summary>The area that <see cref="NormalAddRangeBuff"/> gives normal attacks; 0 is their own.</summary>
    public int normalStyleId;

    /// <summary>Buffs that splash its wounds on others, and that it gives to attackers; below 1 there are none.</summary>
    public int splashDamageBuffID, triggerBuffId;

    readonly List<int> buffLayers = [];

    // Layers of buffs that add up. None of the present kinds does
    public void AddLayer(int buffId) => buffLayers.Add(buffId);
    public void RemoveLayer(int buffId) => buffLayers.RemoveAll(layer => layer == buffId);

    /// <summary>Whether a buff has no more than so many.</summary>
    public bool CheckBuffLayer(int buffId, int layerCount) => buffLayers.Count(layer => layer == buffId) <= layerCount;
}
