using Starstack.Tables;

namespace Starstack.Game;

/// <summary>All attacks that are on their way over the board.</summary>
public sealed class EffectManager : Singleton<EffectManager>
{
    readonly List<AttackEffect> running = [];

    public void Add(AttackEffect effect) => running.Add(effect);

    /// <summary>Called at each step, after the units. New effects wait for the next one.</summary>
    public void OnUpdate()
    {
        int count = running.Count;
        for (int i = 0; i < count; i++)
            if (!running[i].IsOver) running[i].Advance();
        running.RemoveAll(static effect => effect.IsOver);
    }

    /// <summary>Calls back for each repetition of a blow, but not for the blow itself.</summary>
    public static void RunMulTipleCasts(MultipleDamageInfo repeats, Action call)
    {
        for (int i = 1; i <= repeats.damageNum; i++) Fight.Current.After(i * repeats.damageInterval * ConstConfig.oneThousandth, call);
    }

    /// <summary>Ends all attacks on their way when a round is over or the level is left.</summary>
    public void OnClear() => Clear(null);

    /// <summary>Ends the attacks of one unit, or of all.</summary>
    public void Clear(Entity? owner)
    {
        for (int i = 0; i < running.Count; i++)
            if (!running[i].IsOver && (owner ?? running[i].Owner) == running[i].Owner) running[i].OnClearAll();
    }

    public override void Dispose() => OnClear();
}
