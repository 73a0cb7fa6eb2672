namespace Starstack.Tables;

/// <summary>One lasting bonus of a talent.</summary>
public sealed record AttributeBuffData(int BuffType, int BuffAttributeType, float BuffAddAttributeValue, int BuffCondition, int BuffId,
    int BuffDuration, int BuffTarget)
{
    const int Always = (int)Tables.BuffCondition.None, EnterRound = (int)Tables.BuffCondition.EnterRound, Teammate = 2, WithinTeam = 3;

    public static AttributeBuffData From(buff row) => new(row.buff_type, row.buff_value.At(0, 0), row.buff_value.At(0, 1),
        row.buff_condition, row.id, row.duration.At(0), row.target_type);

    /// <summary>Whether it always applies, and so counts outside fights as well.</summary>
    public bool Unconditional => BuffCondition == Always || (BuffCondition == EnterRound && BuffDuration == 0);

    /// <summary>Whether its value is added as it is; all others are in ten-thousandths.</summary>
    public bool Flat => BuffType == (int)Tables.BuffType.addPropertyValue;

    public bool HelpsOthers => BuffTarget is Teammate or WithinTeam;
}
