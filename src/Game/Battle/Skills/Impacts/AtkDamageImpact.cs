namespace Starstack.Game;

/// <summary>A normal attack. The story ends as its last blow begins. When that blow's movement is over, the owner can act again.</summary>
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
