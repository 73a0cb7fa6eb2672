using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A hero has broken through, or one of its skills has awakened. A tap on the new skill or talent explains it.</summary>
public sealed class BreakThroughAndAwakeTip : HeroRiseTip
{
    const int Breakthrough = 3050, Awake = 30524, Specialty = 3073, AwakenedSkill = 3049;

    SkillExplain explanation = null!;

    /// <summary>The skill or talent that the step has brought.</summary>
    public int SkillId { get; private set; }

    bool IsAwakening => Data.heroUpGradePanelType == HeroUpGradePanelType.Awaken;

    protected override string Title => Text(IsAwakening ? Awake : Breakthrough);

    protected override void OnCreated()
    {
        base.OnCreated();
        explanation = Find<SkillExplain>("skillExplain");
        Press("skillBg", Explain);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        explanation.Hide();
    }

    protected override void UpdateUI()
    {
        base.UpdateUI();
        SkillId = HeroTalents.SkillAt(Hero, Position);
        SetActive("skillBg", SkillId != 0);
        if (SkillId == 0) return;
        bool isSkill = SkillId == Hero.skill_id.At(0) || IsAwakening;
        Say("skillBg/label", IsAwakening ? AwakenedSkill : Specialty);
        Say("skillBg/skillText", skill.Get(SkillId)?.name_id ?? 0);
        SetActive("skillBg/frame/portrait", isSkill);
        SetActive("skillBg/frame/icon", !isSkill);
        SetSprite(isSkill ? "skillBg/frame/portrait/cat" : "skillBg/frame/icon",
            ConstConfig.SkillIconRoot + skill.Get(SkillId)?.skill_icon);
    }

    /// <summary>
    /// Which of the hero's skills and talents the step brings, counted from 1. A level that brings no talent may bring a skill.
    /// </summary>
    int Position => !Data.ByLevel ? cat_qualup.Get(Now.quality)?.awake_skill ?? 0
        : cat_lvup.Get(Now.lv) is not { } level ? 0 : level.unlock_talent > 0 ? level.unlock_talent : level.awake_skill;

    void Explain()
    {
        if (SkillId == Hero.skill_id.At(0) || IsAwakening)
        {
            var strength = AttributeManager.Of(Hero.id);
            explanation.ShowSkill(Hero, SkillId, strength.At(Now.lv, Now.quality, AttributesType.atk),
                strength.At(Now.lv, Now.quality, AttributesType.ap));
        }
        else explanation.ShowTalent(SkillId);
    }
}
