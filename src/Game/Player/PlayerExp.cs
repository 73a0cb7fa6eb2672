using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The team's level, and progress to the next.</summary>
public sealed class PlayerExp
{
    const int HighestLevel = 3001;

    public long TeamExperience;
    public int Lv;

    public bool IsTop => team_lvup.All is [.., var last] && Lv == last.id;

    /// <summary>How far the team is into its level, from 0 to 1.</summary>
    public float Progress =>
        IsTop ? 1
        : team_lvup.Get(Lv) is { exp: > 0 } row ? (float)TeamExperience / row.exp
        : 0;

    /// <summary>The progress in numbers.</summary>
    public string ProgressText => IsTop ? Text(HighestLevel) : $"{TeamExperience}/{team_lvup.Get(Lv)?.exp}";
}
