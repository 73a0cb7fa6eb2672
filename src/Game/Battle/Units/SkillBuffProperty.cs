namespace Starstack.Game;

/// <summary>Properties that buffs set on a unit and reset when they end. Damage, healing and mana depend on them.</summary>
public sealed class SkillBuffProperty
{
    /// <summary>Whether the current normal attack has already brought its mana.</summary>
    public bool isAddMp;

    // Rates of extra mana, healing and damage that the unit gets, and of damage that it gives back.
    // Each buff takes away only what it has added.
    public float addMpRate, healingRate, addDamageRate, physicalReboundRate, magicReboundRate;

    // Extra damage for the next normal attacks, in the same blow or a second one
    public float addNormalDamage, normalAloneDamage;
    public int normalDamageCount, normalAloneDamageCount;

    /// <summary>The cat that it is linked with; 0 is none.</summary>
    public int linkTargetId;
    public int shieldValue;

    /// <summary>The area that <see cref="NormalAddRangeBuff"/> gives normal attacks; 0 for their own.</summary>
    public int normalStyleId;

    /// <summary>The buff that splashes damage from it onto others, and the one it gives to attackers; below 1 for none.</summary>
    public int splashDamageBuffID, triggerBuffId;

    readonly List<int> buffLayers = [];

    // Layers of buffs that stack. No kind does so far
    public void AddLayer(int buffId) => buffLayers.Add(buffId);
    public void RemoveLayer(int buffId) => buffLayers.RemoveAll(layer => layer == buffId);

    /// <summary>Whether a buff has at most this many layers.</summary>
    public bool CheckBuffLayer(int buffId, int layerCount) => buffLayers.Count(layer => layer == buffId) <= layerCount;
}
