namespace Starstack.Game;

/// <summary>Runs the impacts of a skill, one after the other, at each of its uses. There are none yet.</summary>
public sealed class SkillDeployer(SkillData data)
{
    public SkillData SkillData => data;

    public void DeploySkill() { }

    public void OnDispose() { }
}
