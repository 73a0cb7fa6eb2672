using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Makes buffs and lets them run. There are none yet, so whoever asks for one gets nothing.</summary>
public sealed class BuffManager : Singleton<BuffManager>
{
    /// <summary>Puts a buff on a unit.</summary>
    /// <param name="isSkill">It belongs to the skill in use, and ends with it.</param>
    public void AddBuff(buff row, Entity owner, Entity initiator, bool isSkill) { }

    /// <summary>Has a buff wait until all have set out: only some of them get it.</summary>
    public void AddQueueBuffEntity(buff row, Entity owner) { }

    /// <summary>All have set out: buffs that wait for that begin.</summary>
    public void StartFightBuff() { }

    /// <summary>Every 0.02 s of the fight's time.</summary>
    public void OnFixedStep() { }

    public override void Dispose() { }
}
