namespace Starstack.Tables;

/// <summary>Lessons, each a group of steps, and what starts them.</summary>
public sealed class guide_group : Table<guide_group>
{
    public int priority; // the lowest comes first
    // 2 a level begins, 3 a level is won, 4 another group ends, 7 a round ends, 8 a victory screen comes next, 9 a cat's mana is full,
    // 10 a feature opens, 11 a trial is passed; on the board: 12 a place can be bought, 13 a cat has the stars for a stronger
    // skill, 14 cats on the shelf could merge, 15 a monster has armour, 16 a cat could get ready, 17 a monster has gear,
    // 18 gear could merge, 19 gear waits for a cat; 6 nothing: it is only offered at home to those who haven't learnt it
    [Between(1, 19)] public int conditions;
    // [level, feature or trial that the condition is about, -, level or trial from which the group is offered at home].
    // Condition 4 begins with the other group's last step instead, 7 with the last level won (or the first, if none is) and the round
    [Needed] public int[] parameter = [];
}
