namespace Starstack.Game;

/// <summary>A normal attack. Its owner is free while the last blow still goes on.</summary>
public sealed class AtkDamageImpact(SkillData data) : Impact(data)
{
    public override IEnumerable<Until> Run()
    {
        Aim();
        for (int left = Casts; left > 0; left--)
        {
            yield return Until.MovementEnds;
            yield return Pause;
            StrikeAgain();
        }
    }
}
