using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Skills, which come with qualities, and talents, which come with levels. A tap on one explains it.</summary>
public sealed partial class HeroUpGradeUI
{
    // Texts
    const int NeedsQuality = 3006, NeedsOneMore = 3009, Needed = 3005;

    /// <summary>The hero's skills, with the qualities that unlock them. The first is there from the beginning.</summary>
    List<(int Skill, int Quality)> Skills => [(hero.skill_id.At(0), 0), .. HeroTalents.ByQuality(TableSet.Current, hero)];

    /// <summary>The hero's talents, with the levels that unlock them. What level 1 brings is its first skill.</summary>
    List<(int Skill, int Level)> Talents => [.. HeroTalents.ByLevel(TableSet.Current, hero).Skip(1)];

    void ShowSkills(NetHeroBaseInfo shown)
    {
        FindGo("levelPage/skillBg").ShowCells<HeroSkillItem, (int Place, (int Skill, int Quality) Item)>(Skills.Index(),
            (cell, skill) => cell.UpdateUI(skill.Item.Skill, shown.quality < skill.Item.Quality, 0, () =>
                EventName.HeroUpGradeOpenSkillMessage.Raise(skill.Place)));
        FindGo("levelPage/skillPanel").ShowCells<HeroTalentItem, (int Place, (int Skill, int Level) Item)>(Talents.Index(),
            (cell, talent) => cell.UpdateUI(talent.Item.Skill, shown.lv < talent.Item.Level, talent.Item.Level, () =>
                EventName.HeroUpGradeOpenTalent.Raise(talent.Place)));
    }

    /// <summary>What a locked skill needs.</summary>
    static string Missing(int place, int quality)
    {
        var colour = Text(quality_res.Get(cat_qualup.Get(quality)?.quality ?? 0)?.color_langId ?? 0);
        return place == 2 ? Text(NeedsOneMore) : Text(NeedsQuality, colour);
    }

    void OpenSkillUI(int place)
    {
        ClearStage();
        var (skillId, quality) = Skills[place];
        var (strength, shown) = (AttributeManager.Of(hero.id), Shown);
        explanation.ShowSkill(hero, skillId, strength.At(shown.lv, shown.quality, AttributesType.atk),
            strength.At(shown.lv, shown.quality, AttributesType.ap),
            shown.quality < quality ? Missing(place, quality) : "");
    }

    void OpenTalentUI(int place)
    {
        ClearStage();
        var (skillId, level) = Talents[place];
        explanation.ShowTalent(skillId, Shown.lv < level ? LangageContent.Level(level) + Text(Needed) : "");
    }
}
