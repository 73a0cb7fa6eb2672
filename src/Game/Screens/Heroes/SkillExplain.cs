using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Explains a skill or a talent until a tap outside closes it: the word "skill-explain" of the templates.</summary>
public sealed class SkillExplain : ScreenPart
{
    protected override void OnCreated() => Press("close", Hide);

    public void Hide() => Object.Active = false;

    /// <summary>Shows a skill with its mana, and with the numbers that result from this attack and magic.</summary>
    /// <param name="missing">What a locked skill needs.</param>
    public void ShowSkill(cat hero, int skillId, int attack, int magic, string missing = "")
    {
        int latest = Player.GetHeroTalentSkill(hero.id)?.LastOrDefault() ?? 0;
        int Mana(int own, AttributesType attribute) =>
            own + Goods.Rounded(Player.GetBuffAddValue(hero.id, latest, (int)attribute)?.BuffAddAttributeValue ?? 0);
        var (start, full) = (Mana(hero.initial_mp, AttributesType.initMp), Mana(hero.max_mp, AttributesType.maxMp));
        SetSprite("bg/paper/skillUp/item-frame-4/portrait/cat", ConstConfig.SkillIconRoot + skill.Get(skillId)?.skill_icon);
        SetText("bg/paper/skillUp/mana/txtNumMp", $"{start}/{full}");
        FindImage("bg/paper/skillUp/mana/fill").FillAmount = full > 0 ? (float)start / full : 0;
        Show(skillId, SkillHelp.ToSkillDescAttribue(skillId, attack, magic), missing, isSkill: true);
    }

    public void ShowTalent(int skillId, string missing = "") =>
        Show(skillId, Text(skill.Get(skillId)?.des_lang_id ?? 0), missing, isSkill: false);

    void Show(int skillId, string text, string missing, bool isSkill)
    {
        SetActive("bg/paper/skillUp", isSkill);
        Say("txtSkillName", skill.Get(skillId)?.name_id ?? 0);
        SetText("bg/paper/about/txtSkillExplain", missing.Length == 0 ? text : text + $" ({missing})".InRed());
        Object.Active = true;
    }
}
