using System.Numerics;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Values that <see cref="GameHelp.GetTempleTaskValue"/> knows. The game's own tasks count a <see cref="TaskEvent"/> instead.
/// </summary>
public enum TempleTaskType { TeamLevel = 1, HeroLevel = 2, GameLevel = 3, CallHeroCount = 5 }

/// <summary>Values that <see cref="GameHelp.GetTempleAllTaskValue"/> knows.</summary>
public enum TempleAllTaskType { TeamLevel = 1, HeroLevel = 2, GameLevel = 23, CallHeroCount = 25 }

/// <summary>Unused by the game itself; for code that extends it.</summary>
public static partial class GameHelp
{
    public static int GetHeroMaxLv() => Player.heroDatas.Values.Select(hero => hero.heroBaseInfo.lv).DefaultIfEmpty().Max();

    public static int GetCatMaxNumLv(int level) => Player.heroDatas.Values.Count(hero => hero.heroBaseInfo.lv >= level);

    public static int GetCallHeroCount() => Player.callHeroCount;

    /// <summary>How many chapters the player has finished.</summary>
    public static int GetFinishLevel()
    {
        if (level.Get(Levels.finishLevelId) is not { } last) return 0;
        int chapter = last.chapter.At(0);
        return last.chapter.At(1) < State.levelGroup.GetValueOrDefault(chapter, []).Count ? chapter - 1 : chapter;
    }

    public static float GetTempleTaskValue(TempleTaskType kind) => kind switch
    {
        TempleTaskType.TeamLevel => GetTeamLevel(),
        TempleTaskType.HeroLevel => GetHeroMaxLv(),
        TempleTaskType.GameLevel => GetFinishLevel(),
        TempleTaskType.CallHeroCount => GetCallHeroCount(),
        _ => 0,
    };

    /// <param name="num">The level from which heroes count.</param>
    public static float GetTempleAllTaskValue(TempleAllTaskType kind, int num) => kind switch
    {
        TempleAllTaskType.TeamLevel => GetTeamLevel(),
        TempleAllTaskType.HeroLevel => GetCatMaxNumLv(num),
        TempleAllTaskType.GameLevel => GetFinishLevel(),
        TempleAllTaskType.CallHeroCount => GetCallHeroCount(),
        _ => 0,
    };

    public static Vector3 ScreenPointToWorldPoint(Vector2 point, float depth) =>
        CameraManager.Instance.GetMainCamera().ScreenToWorld(new Vector3(point, depth));

    /// <summary>What the lines of a hero's equipment add to an attribute; null while skills are tried out.</summary>
    public static AttributeValue? GetHeroPropertyAdd(int heroId, AttributesType attribute) =>
        State.isSkillEditor ? null : AttributeManager.GetEquipmentSkillAttributeValue(heroId)[attribute];

    /// <summary>All lasting bonuses of a hero's latest talent.</summary>
    public static List<AttributeBuffData> GetHeroSkillAllBuffValue(int heroId) =>
        Player.GetHeroTalentSkill(heroId) is [.., var latest] ? Player.GetBuffAllAddValue(heroId, latest) : [];

    /// <summary>The values of a blessing, 0 without it. Most have one; thorns have two, against physical blows and magic.</summary>
    public static List<float> GetBlessValue(BlessType kind) => AttributeManager.HasBless(kind) ? [.. AttributeManager.GetBlessList(kind)]
        : kind == BlessType.ReflectDamage ? [0, 0] : [0];
}
