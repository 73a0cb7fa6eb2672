using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A level is won: the line-up cheers, the server's rewards fall in, and the next level waits.</summary>
public sealed class WinEndUI : LevelEndPanel
{
    const int Cats = 5, NextLevel = 7004, Fight = 3311, Floor = 7003;
    const float Jump = 700;

    /// <summary>Where the line-up cheers.</summary>
    (SceneObject Node, Vector2 Home)[] places = [];

    protected override void OnCreated()
    {
        base.OnCreated();
        places = [.. Enumerable.Range(1, Cats).Select(i => FindGo($"cats/cat{i}")).Select(node => (node, node.Box.Anchored))];
        Press("challengeBtn", OnGameChalleng);
    }

    public override void OnEnable()
    {
        SoundManager.Instance.PauseMusic();
        GameSound.PlaySound("2004");
        EventManager.Dispatch(EventName.closeFireWeapen);
        ShowLevel(Levels.levelType switch
        {
            LevelType.level => LangageContent.GetLangage(NextLevel),
            LevelType.tower => LangageContent.GetLangage(Fight) + LangageContent.GetLangage(Floor),
            _ => LangageContent.GetLangage(Enter),
        });
        Cheer();
        State.isMainlevelFall = false;
        if (Levels.levelType == LevelType.level && Levels.curLevelId >= Levels.finishLevelId) State.isMainlevelWin = true;
        Manager.UpLoadLevelResult(true);
    }

    /// <summary>The line-up jumps up behind the window, one after the other.</summary>
    void Cheer()
    {
        var lineUp = Levels.catList.Distinct().ToArray();
        for (int i = 0; i < Cats; i++)
        {
            var (place, home) = places[i];
            place.KillTweens();
            place.Active = i < lineUp.Length;
            if (!place.Active) continue;
            GameHelp.ShowModel(place.GetBelow<ScreenSkeleton>()!, cat.Get(lineUp[i])?.model ?? 0, "run");
            place.Box.Anchored = home - new Vector2(0, Jump);
            place.Stage.Tweens.Sequence(place).Wait(0.1 + i * 0.08).Append(place.AnchorTo(home, 0.45).Ease(Ease.OutBack)).RealTime();
        }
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
