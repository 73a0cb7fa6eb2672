using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The pieces that a unit wears in a fight, three at most, and what they add up to. They are sorted by level: of two that raise
/// the same attribute the last one counts, which is the better one.
/// </summary>
public sealed class EntityEquipInfo(EntityInfo owner)
{
    public const int Places = 3;

    /// <summary>What a piece's line does.</summary>
    public enum LineType { Attribute = 1, Buff = 2, Coins = 3 }

    EquipInfo[] worn = [];

    /// <summary>Another shape that the owner has taken in this fight; it wears the same.</summary>
    EntityInfo? shape;

    readonly Dictionary<BuffCondition, List<int>> buffDic = [];

    /// <summary>What all pieces add up to.</summary>
    public readonly BaseAttribute baseAtrribute = new();

    /// <summary>Coins that the pieces earn each round.</summary>
    public int rewardCount { get; private set; }

    public IReadOnlyList<EquipInfo> GetEquipList() => worn;

    /// <summary>The pieces' buffs for a moment. Each blow asks for them: "[]" would create a new list every time.</summary>
    public IReadOnlyList<int> GetBuffs(BuffCondition condition) => buffDic.TryGetValue(condition, out var ids) ? ids : Array.Empty<int>();

    /// <summary>Whether a piece finds neither a free place nor another one to merge with.</summary>
    public bool IsAllWearEquip(EquipInfo piece) => worn.Length >= Places && !worn.Any(piece.CanMergeWith);

    /// <summary>Makes the unit wear exactly these pieces, and recalculates its strength.</summary>
    public void Wear(IEnumerable<EquipInfo> pieces)
    {
        int before = worn.Length;
        worn = [.. pieces.OrderBy(piece => piece.info?.level)];
        if (before + worn.Length == 0) return;
        CountEquipProperty();
        EventName.UpdateEntityInfo.Raise(owner.id);
        if (shape != null) EventName.UpdateEntityInfo.Raise(shape.id);
    }

    public bool BelongsTo(EntityInfo unit) => unit == owner;

    /// <summary>Shares the gear with another shape that the owner takes.</summary>
    public void Share(EntityInfo other)
    {
        shape = other;
        EventName.UpdateEntityInfo.Raise(other.id);
    }

    void CountEquipProperty()
    {
        baseAtrribute.OnClear();
        buffDic.Clear();
        rewardCount = 0;
        foreach (var piece in worn)
            if (piece.info is { } row)
                baseAtrribute.SetAttribute((AttributesType)row.props.At(0), row.props.At(1) * ConstConfig.oneTenThousandth);
        foreach (int line in worn.SelectMany(piece => piece.equipSkillIds))
            if (equip_skill.Get(line) is { } row) Count(row);
    }

    void Count(equip_skill line)
    {
        int first = line.parameter.At(0), second = line.parameter.At(1);
        switch ((LineType)line.type)
        {
            case LineType.Attribute:
                var type = (AttributesType)first;
                baseAtrribute.SetAttribute(type, baseAtrribute.GetAttribute(type)
                    + (line.format == (int)FormatType.ratio ? second * ConstConfig.oneTenThousandth : second));
                break;
            case LineType.Buff when buff.Get(first) is { } row:
                var moment = (BuffCondition)row.buff_condition;
                if (!buffDic.TryGetValue(moment, out var ids)) buffDic[moment] = ids = [];
                ids.Add(row.id);
                break;
            case LineType.Coins: rewardCount += second; break;
        }
    }
}
