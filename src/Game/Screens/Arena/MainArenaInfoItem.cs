using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A player's place in the arena.</summary>
public sealed class MainArenaInfoItem : PlayerPlace
{
    const int Stray = 7705;

    protected override void OnOpenPlayerInfoClick(long role) => PvpManager.OpenPlayerInfo(role);

    public void Show(FightRoleBaseInfo row)
    {
        Show(row.ranking, row.role_id, row.head_id, PvpManager.IsRobot(row.role_id) ? Text(Stray, row.role_id) : row.name);
        SetText("power/text", row.hero_queue_power.ToFormattedString());
        Find<ArenaTier>("tier").ShowOf(row.points);
    }

    /// <summary>Shows the player's own place, with the progress to the next tier, if there is one.</summary>
    public void ShowOwn(FightRoleBaseInfo row)
    {
        Show(row);
        var way = ArenaTiers.Progress(arena_tier.All, row.points);
        SetActive("scoreProgress", way != null);
        if (way is not { } progress) return;
        SetText("scoreProgress/text", $"{progress.Points}/{progress.Needed}");
        FindImage("scoreProgress/fill").FillAmount = (float)progress.Points / progress.Needed;
    }
}
