namespace Starstack.Tables;

/// <summary>Lessons, each a group of steps, and what starts them.</summary>
public sealed class guide_group : Table<guide_group>
{
    public int priority; // the lowest comes first; at home, the lowest id does
    // 2 a level begins, 3 a level is won, 4 another group ends, 7 a round ends, 8 a victory screen comes next, 9 a cat's mana is full,
    // 10 a feature opens, 11 a trial is passed; 6 nothing: it is only offered at home to those who haven't learnt it
    [Between(1, 11)] public int conditions;
    // [level, feature or trial that the condition is about, -, level or trial from which the group is offered at home].
    // Condition 4 begins with the other group's last step instead, 7 with the last level won (or the first, if none is) and the round
    [Needed] public int[] parameter = [];
}
