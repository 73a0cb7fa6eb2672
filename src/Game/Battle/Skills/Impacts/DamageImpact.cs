namespace Starstack.Game;

/// <summary>A big skill that strikes from where its owner stands, once or several times.</summary>
public sealed class DamageImpact(SkillData data) : Impact(data)
{
    public override IEnumerable<Until> Run()
    {
        Aim();
        yield return Until.MovementEnds;
        for (int left = MoreCasts; left > 0; left--)
        {
            yield return Pause;
            StrikeAgain();
            yield return Until.MovementEnds;
        }
    }
}
