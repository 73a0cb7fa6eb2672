using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A mission's name, quality and duration, and the camp whose help is worth more.</summary>
public sealed class BountyTerms : ScreenPart
{
    const int Hours = 7454;

    /// <summary>Texts and colours of the qualities.</summary>
    static readonly Dictionary<int, (int Text, string Tag)> Qualities =
        new() { [2] = (3031, "tag-green"), [3] = (3033, "tag-red"), [4] = (3034, "tag-purple") };

    public void Show(town_bounty_mission row)
    {
        Say("taskName", row.task_nameId);
        SetActive("quality", Qualities.ContainsKey(row.quality));
        if (Qualities.TryGetValue(row.quality, out var quality))
        {
            SetSprite("quality", quality.Tag);
            Say("quality/text", quality.Text);
        }
        Say("terms/time", Hours, row.need_time / 3600f);
        SetSprite("terms/camp", cat_camp.Get(row.bonus_camp)?.res ?? "");
    }
}
