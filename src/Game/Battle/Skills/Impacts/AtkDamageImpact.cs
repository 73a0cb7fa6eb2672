namespace Starstack.Game;

/// <summary>A normal attack. It is over as soon as the last blow begins: the end of that movement frees its owner.</summary>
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
