using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Makes buffs and lets them run. There are none yet, so whoever asks for one gets nothing.</summary>
public sealed class BuffManager : Singleton<BuffManager>
{
    /// <summary>Puts on a cat what one of the player's artifacts gives.</summary>
    public void AddArtifactBuff(buff row, Entity cat) { }

    /// <summary>All have set out: buffs that wait for that begin.</summary>
    public void StartFightBuff() { }

    /// <summary>Every 0.02 s of the fight's time.</summary>
    public void OnFixedStep() { }

    public override void Dispose() { }
}
