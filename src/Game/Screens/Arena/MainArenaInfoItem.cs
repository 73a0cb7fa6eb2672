using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A player in the arena's ranking. A tap tells more about him.</summary>
public sealed class MainArenaInfoItem : ScreenPart
{
    const int Medals = 3;

    long _roleId;

    protected override void OnCreated() => Object.Get<Button>()!.Clicked.Add(() => GameHelp.OpenProfile(_roleId));

    public void Show(FightRoleBaseInfo row)
    {
        bool medal = row.ranking <= Medals;
        _roleId = row.role_id;
        SetActive("medal", medal);
        SetActive("first", medal);
        SetActive("place", !medal);
        if (medal) UIUtils.SetSprite(FindImage("medal"), $"icons/medal-{row.ranking}");
        SetText(medal ? "first" : "place", $"{row.ranking}");
        Find<AvatarCell>("heroIcon").Show(row.head_id);
        SetText("txtName", row.name);
        SetText("power/text", row.hero_queue_power.ToFormattedString());
        Find<ArenaTier>("tier").ShowOf(row.points);
    }

    /// <summary>One's own place, and how far the next tier is. The highest has none.</summary>
    public void ShowOwn(FightRoleBaseInfo row)
    {
        Show(row);
        var way = ArenaRanks.Progress(arena_tier.All, row.points);
        SetActive("scoreProgress", way != null);
        if (way is not { } progress) return;
        SetText("scoreProgress/text", $"{progress.Points}/{progress.Needed}");
        FindImage("scoreProgress/fill").FillAmount = (float)progress.Points / progress.Needed;
    }
}
