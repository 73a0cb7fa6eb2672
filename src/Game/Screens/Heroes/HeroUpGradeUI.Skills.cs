using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Skills, which come with qualities, and talents, which come with levels. Each says what it does when it is tapped.</summary>
public sealed partial class HeroUpGradeUI
{
    // Texts
    const int NeedsQuality = 3006, NeedsOneMore = 3009, Needed = 3005;

    void ShowSkills(NetHeroBaseInfo shown)
    {
        var tables = TableSet.Current;
        // The first skill is there from the beginning.
        var skills = HeroTalents.ByQuality(tables, hero).Prepend((Skill: hero.skill_id.At(0), Quality: 0)).Select((skill, place) => (skill.Skill, skill.Quality, Place: place));
        FindGo("levelPage/skillBg").ShowCells<HeroSkillItem, (int Skill, int Quality, int Place)>(skills, (cell, skill) =>
        {
            bool waits = shown.quality < skill.Quality;
            cell.UpdateUI(skill.Skill, waits, 0, () => OpenSkillUI(skill.Place, skill.Skill, waits ? Missing(skill.Place, skill.Quality) : ""));
        });
        var talents = HeroTalents.ByLevel(tables, hero).Skip(1).Select((talent, place) => (talent.Skill, talent.Level, Place: place));
        FindGo("levelPage/skillPanel").ShowCells<HeroTalentItem, (int Skill, int Level, int Place)>(talents, (cell, talent) =>
        {
            bool waits = shown.lv < talent.Level;
            cell.UpdateUI(talent.Skill, waits, talent.Level, () => OpenTalentUI(talent.Place, talent.Skill, waits ? LangageContent.Level(talent.Level) + Text(Needed) : ""));
        });
    }

    /// <summary>What a skill waits for.</summary>
    static string Missing(int place, int quality)
    {
        var colour = Text(quality_res.Get(cat_qualup.Get(quality)?.quality ?? 0)?.color_langId ?? 0);
        return place == 2 ? Text(NeedsOneMore) : Text(NeedsQuality, colour);
    }

    void OpenSkillUI(int place, int skillId, string missing)
    {
        EventName.HeroUpGradeOpenSkillMessage.Raise(place);
        ClearStage();
        var (strength, shown) = (AttributeManager.Of(hero.id), Shown);
        explanation.ShowSkill(hero, skillId, strength.At(shown.lv, shown.quality, AttributesType.atk), strength.At(shown.lv, shown.quality, AttributesType.ap), missing);
    }

    void OpenTalentUI(int place, int skillId, string missing)
    {
        EventName.HeroUpGradeOpenTalent.Raise(place);
        ClearStage();
        explanation.ShowTalent(skillId, missing);
    }
}
