namespace Starstack.Tables;

/// <summary>Town technology effects.</summary>
public sealed class effect_type : Table<effect_type>
{
    public int type_effect; // TechEffectType: 1 attribute, 2 buff, 3 mana replenish, 4 summon upgrade probability
    // parameters of the effect; for type 1 the first element is the AttributesType number the technology raises
    public int[] effect_parameter = [];
    [Text] public int name_id; // effect name
    public int des_type; // sign shown before the value: 1 "+", otherwise "-"
    [Text] public int des_id; // description; {0} receives the signed value
    // how a time value (seconds) is shown: 1 in hours (÷ 3600), 2 in minutes (÷ 60), otherwise unchanged
    public int time_format;
    public int variable_format; // 1 flat: the technology value is used unchanged and shown with "{0}"
}
