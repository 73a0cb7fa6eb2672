namespace Starstack.Game;

/// <summary>
/// A normal attack. <see cref="Run"/> ends as the last blow begins; the owner can act again when that blow's movement is over.
/// </summary>
public sealed class AtkDamageImpact(SkillData data) : Impact(data)
{
    public override IEnumerable<Until> Run()
    {
        Aim();
        for (int left = MoreCasts; left > 0; left--)
        {
            yield return Until.MovementEnds;
            yield return Pause;
            StrikeAgain();
        }
    }
}
