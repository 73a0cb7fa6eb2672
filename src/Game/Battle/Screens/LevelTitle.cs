using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What a level is called on the screens around it.</summary>
public static class LevelTitle
{
    const int Campaign = 3306, Tower = 7001, Floor = 7002, Temple = 7201, Level = 2023, Walk = 7101, Trail = 7103, Ring = 7701;

    public static string Of(LevelParam played)
    {
        int id = played.curLevelId;
        return played.levelType switch
        {
            LevelType.level => $"{Text(Campaign)} {Text(Level).FormatWith(Chapter(id))}",
            LevelType.dailyCopy when daily_copy.Get(id) is { } copy => $"{Text(daily_copy_type.Get(copy.type)?.name_langId ?? 0)} {Text(Level).FormatWith(copy.difficulty)}",
            LevelType.tower => $"{Text(Tower)} {Text(Floor).FormatWith(id)}",
            LevelType.temple => $"{Text(Temple)} {Text(Level).FormatWith(temple_trials.Get(id)?.level ?? 0)}",
            LevelType.expedition => $"{Text(Walk)} {Text(Trail)}{LevelExpeditionManage.instance.param.lv}",
            LevelType.pvp => Text(Ring),
            _ => "",
        };
    }

    /// <summary>"1-10"</summary>
    public static string Chapter(int levelId) => string.Join('-', level.Get(levelId)?.chapter ?? []);

    static string Text(int id) => LangageContent.GetLangage(id);
}
