using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A science in its tree: its level, or the time that its research still takes.</summary>
public sealed class TechItem : ScreenPart
{
    static readonly Color Pale = new(1, 1, 1, 0.5f);

    public Action? Chosen { get; set; }

    protected override void OnCreated() => Press("btn", () =>
    {
        Chosen?.Invoke();
        EventName.SelectTech.Raise(this);
    });

    public void UpdateUI(town_institute_science row, bool selected)
    {
        int level = Player.TechLevel(row.id), left = Player.GetTechTimeLeft(row.id);
        bool open = Player.IsTechOpen(row);
        SetSprite("frame", $"item-frame-{(level < 1 ? 1 : level == row.level_max ? 4 : 3)}");
        var icon = FindImage("frame/icon");
        UIUtils.SetSprite(icon, ConstConfig.TechIconRoot + row.icon_res);
        icon.Color = open ? Color.White : Pale;
        SetText("txtName", TechTexts.Name(row));
        FindTextMeshPro("txtName").Color = level < 1 ? Inks.Pale : Inks.Brown;
        SetText("frame/level", $"{level}/{row.level_max}");
        SetActive("frame/done", level == row.level_max);
        SetActive("frame/locked", !open);
        SetActive("frame/chosen", selected);
        SetActive("frame/busy", left > 0);
        SetActive("frame/level", left == 0);
        if (left == 0) return;
        SetText("frame/busy/time", GameHelp.FormatSecondsToHMSRounded(left));
        FindImage("frame/busy/progress/fill").FillAmount = 1 - left / Math.Max(1, GameHelp.GetTechResearchTime(row.id));
    }
}
