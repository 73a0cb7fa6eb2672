using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A floor of the tower, with the monster that waits there.</summary>
public sealed class TowerCell : ScreenPart
{
    static readonly Color Away = Color.Parse("#858585");

    tower floor = null!;
    Action? challenge;

    static TowerData Tower => TowerData.Instance;

    protected override void OnCreated()
    {
        Press("chanllentBtn", () => challenge?.Invoke());
        Press("door", () =>
        {
            if (floor.id == Tower.currentIndexTower) challenge?.Invoke();
            else ShowReward();
        });
    }

    /// <summary>Shows what the first victory brings on a floor still out of reach.</summary>
    void ShowReward()
    {
        Tower.isSelectRewardTower = floor;
        GameUIManager.Open(UIModule.TowerRewardPanel,
            GameHelp.MergeRewards([.. floor.first_reward.Items(), .. floor.base_reward.Items(), .. TowerFloors.Extra(floor)]));
    }

    public void UpdataTowerrCellUI(tower floor, Action onChallenge)
    {
        (this.floor, challenge) = (floor, onChallenge);
        int won = Tower.TowerMainData.pass_highest_layer_id;
        bool isBoss = floor.is_boss == 1, isNext = floor.id == Tower.currentIndexTower, isWon = floor.id <= won && !isNext;
        SetSprite("bg", $"tower-{(isBoss ? "boss-" : "")}floor{(isNext ? "-lit" : "")}");
        SetText("number", isBoss ? "" : $"{floor.id}");
        SetText("bossNumber", isBoss ? $"{floor.id}" : "");
        var monster = Find<ScreenSkeleton>("monster/figure");
        HeroFigures.ShowModel(monster, (int)floor.monster_show[0]);
        monster.Color = isNext ? Color.White : Away;
        FindGo("monster").LocalScale = new(floor.monster_show[1]);
        SetActive("won", isWon);
        SetActive("chanllentBtn", isNext);
        SetActive("door", !isWon);
        SetActive("bossTip", isNext && isBoss);
    }
}
