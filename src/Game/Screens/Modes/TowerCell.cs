using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A floor of the tower, with who waits there.</summary>
public sealed class TowerCell : ScreenPart
{
    static readonly Color Away = Color.Parse("#858585");

    Action? challenge;

    protected override void OnCreated()
    {
        Press("chanllentBtn", () => challenge?.Invoke());
        Press("door", () => challenge?.Invoke());
    }

    public void UpdataTowerrCellUI(tower floor, Action onChallenge)
    {
        challenge = onChallenge;
        int won = TowerData.Instance.TowerMainData.pass_highest_layer_id;
        bool isBoss = floor.is_boss == 1, isNext = floor.id == TowerData.Instance.Floor.id, isWon = floor.id <= won && !isNext;
        UIUtils.SetSprite(FindImage("bg"), $"tower-{(isBoss ? "boss-" : "")}floor{(isNext ? "-lit" : "")}");
        SetText("number", isBoss ? "" : $"{floor.id}");
        SetText("bossNumber", isBoss ? $"{floor.id}" : "");
        var monster = Find<ScreenSkeleton>("monster/figure");
        HeroFigures.Show(monster, (int)floor.monster_show[0]);
        monster.Color = isNext ? Color.White : Away;
        FindGo("monster").LocalScale = new(floor.monster_show[1]);
        SetActive("won", isWon);
        SetActive("chanllentBtn", isNext);
        SetActive("door", isNext);
        SetActive("bossTip", isNext && isBoss);
    }
}
