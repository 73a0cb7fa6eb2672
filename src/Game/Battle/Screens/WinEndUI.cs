using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A level is won: the line-up cheers, the server's rewards fall in, and the next level waits.</summary>
public sealed class WinEndUI : LevelEndPanel
{
    const int NextLevel = 7004, Fight = 3311, Floor = 7003;

    protected override void OnCreated()
    {
        base.OnCreated();
        Press("challengeBtn", OnGameChalleng);
    }

    public override void OnEnable()
    {
        SoundManager.Instance.PauseMusic();
        GameSound.PlaySound("2004");
        EventName.closeFireWeapen.Raise();
        ShowLevel(Levels.levelType switch
        {
            LevelType.level => LangageContent.GetLangage(NextLevel),
            LevelType.tower => LangageContent.GetLangage(Fight) + LangageContent.GetLangage(Floor),
            _ => LangageContent.GetLangage(Enter),
        });
        // Home has news.
        SetActive("disregardBtn/dot", State.openFunctionIdList.Count > 0);
        Find<CheeringCats>("cats").Show(Levels.catList.Distinct());
        State.isMainlevelFall = false;
        if (Levels.levelType == LevelType.level && Levels.curLevelId >= Levels.finishLevelId) State.isMainlevelWin = true;
        Manager.UpLoadLevelResult(true);
    }

    /// <summary>On to the next level or floor; other fights are fought again.</summary>
    void OnGameChalleng()
    {
        if (!LevelFare.Of(Levels).IsThere()) return;
        int id = Levels.curLevelId;
        int next = Levels.levelType switch
        {
            LevelType.level => level.Get(id)?.rear_level is > 0 and var rear ? rear : id,
            LevelType.tower => TowerFloors.Next(id, tower.All.Count),
            _ => id,
        };
        if (Levels.levelType != LevelType.level && next == id)
        {
            Replay();
            return;
        }
        if (Levels.levelType == LevelType.tower) TowerData.Instance.currentIndexTower = next;
        OnClose();
        Manager.EnterLevel(Levels.levelType, next);
    }
}
