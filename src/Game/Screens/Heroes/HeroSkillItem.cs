using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A skill or a talent of a hero, with details on a tap. A locked talent shows the level it needs.</summary>
public class HeroSkillItem : ScreenPart
{
    Action? tapped;

    protected override void OnCreated() => Press("btnOpen", () => tapped?.Invoke());

    /// <param name="level">The level that a locked one needs; 0 if it needs something else.</param>
    public void UpdateUI(int skillId, bool isLocked, int level, Action onTap)
    {
        tapped = onTap;
        ShowPicture(skill.Get(skillId)?.skill_icon);
        SetActive("locked", isLocked);
        SetText("locked/level", level == 0 ? "" : LangageContent.Level(level));
    }

    /// <summary>Skills show the hero's face, talents an icon.</summary>
    protected virtual void ShowPicture(string? icon) => SetSprite("face/mask/cat", ConstConfig.SkillIconRoot + icon);
}
