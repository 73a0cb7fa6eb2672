using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The climb: stars for the line-up before a floor, the line-up's way onto the board, and the boxes between floors.</summary>
public sealed partial class TowerData
{
    /// <summary>The floor that awaits the player.</summary>
    public int currentIndexTower => TowerFloors.Next(TowerMainData.pass_highest_layer_id, tower.All.Count);
    public tower Floor => tower.Get(currentIndexTower)!;

    /// <summary>
    /// The stars that the cat at each place starts with: those of the highest floor won, plus those handed out for the next.
    /// </summary>
    public IReadOnlyList<int> startLevelList
    {
        get
        {
            var (given, first) =
                (TowerMainData.queue_starlv_list, TowerFloors.Start(tower.All, TowerMainData.pass_highest_layer_id)?.start_cat ?? 1);
            return [.. Enumerable.Range(1, LineUps.Places)
                .Select(place => first + given.Where(star => star.key == place).Sum(star => star.value))];
        }
    }

    /// <summary>Whether the cat at a place, from 0, can be given a star.</summary>
    public bool CanRaise(int place) => TowerMainData.queue_starup_times > 0 && startLevelList[place] < Floor.star_max;

    /// <summary>Stars of the floor that can still be handed out.</summary>
    public int StarsLeft => Enumerable.Range(0, LineUps.Places).Any(CanRaise) ? TowerMainData.queue_starup_times : 0;

    public void Raise(int place)
    {
        TowerMainData.queue_starup_times--;
        TowerMainData.queue_starlv_list.Add(new iikv(1, place + 1));
        Net.SendTowerStarupQueue(place + 1);
    }

    public void TakeStarsBack()
    {
        TowerMainData.queue_starup_times = Floor.star_number;
        TowerMainData.queue_starlv_list.Clear();
        Net.SendResertTowerStarupQueue();
    }

    /// <summary>
    /// In the tower, where players don't call cats, drops the whole line-up onto the board, one cat after the other, with the
    /// stars handed out.
    /// </summary>
    public void StartSpwanHeroCoroutines()
    {
        const double Pause = 0.1;
        var level = LevelManager.Instance.lvlLogic;
        if (level.levelParam.plan.HasShelf) return;
        int[] lineUp = [.. State.fightCatIds];
        level.OnAddCatLimitCount(lineUp.Length);
        for (int i = 0; i < lineUp.Length; i++)
        {
            var (hero, stars) = (lineUp[i], startLevelList[i]);
            Fight.Current.After(i * Pause, () =>
            {
                // The player may have begun the fight meanwhile.
                if (GameCatManager.instance.CreateCat(-1, hero, stars) is { } cat && State.worldState == WorldState.War)
                    GameCatManager.instance.OnRunFight(cat);
            });
        }
    }

    /// <summary>
    /// Updates the tower when a floor is won, ahead of the server's answer. The next floor has its own stars to hand out.
    /// </summary>
    public void OnFloorWon(int floor)
    {
        var before = Floor;
        TowerMainData.left_tickets--;
        TowerMainData.pass_highest_layer_id = Math.Max(TowerMainData.pass_highest_layer_id, floor);
        if (Floor == before) return;
        TowerMainData.queue_starup_times = Floor.star_number;
        TowerMainData.queue_starlv_list.Clear();
    }

    public Collection BoxState(tower floor)
    {
        var (passed, taken) = (TowerMainData.pass_highest_layer_id, TowerMainData.collected_layer_list);
        return TowerFloors.BoxWaits(floor, passed, taken) ? Collection.IsCanCollection
            : floor.id <= passed && taken.Contains(floor.id) ? Collection.IsHaveCollection : Collection.NoCanCollection;
    }

    /// <summary>Called when the server has paid out the box of a floor.</summary>
    public void OnTowerBoxTaken(int floor)
    {
        TowerMainData.collected_layer_list.Add(floor);
        CalRedPointCamp();
        EventName.TowerBoxRecive.Raise();
    }
}
