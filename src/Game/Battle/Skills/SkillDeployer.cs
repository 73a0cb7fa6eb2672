namespace Starstack.Game;

/// <summary>Runs the uses of a skill: what it does, and the light on the tiles that it reaches.</summary>
public sealed class SkillDeployer(SkillData data)
{
    Story? use;

    public void DeploySkill()
    {
        use?.End();
        var impact = data.CreateImpact();
        impact.Hold();
        use = new Story(impact.Run(), impact.Free);
        use.Go();
        GameHelp.ShowUsedRange(data);
    }

    /// <summary>Hears of a moment of its owner's movement.</summary>
    public void OnMoment(string name) => use?.OnMoment(name);

    /// <summary>Breaks the present use off.</summary>
    public void OnDispose() => use?.End();
}
