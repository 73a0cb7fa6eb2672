using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The player's five line-ups. One is in use until another is chosen. Side modes can remember a choice of their own.
/// Changes go to the server at once, without waiting for its answer.
/// </summary>
public static class HeroQueues
{
    const int NoHeroes = 4507;

    /// <summary>The heroes of the line-up in use, by their places; 0 for an empty one.</summary>
    public static List<int> Current => State.fireIDs[State.inFireHeroQueueId];

    /// <summary>Whether a line-up has any heroes. If not, shows a message.</summary>
    public static bool HasHeroes(IEnumerable<int>? lineUp)
    {
        if (lineUp?.Any(hero => hero != 0) == true) return true;
        GameHelp.ShowTip(NoHeroes);
        return false;
    }

    /// <summary>Puts a line-up (from 0) into use. The first time, it copies the nearest lower-numbered one that was used before.</summary>
    public static void Select(int queue)
    {
        State.inFireHeroQueueId = queue;
        if (!State.isOpenDeque.GetValueOrDefault(queue + 1))
        {
            int source = Enumerable.Range(0, queue).LastOrDefault(before => State.isOpenDeque.GetValueOrDefault(before + 1), -1);
            State.isOpenDeque[queue + 1] = true;
            if (source >= 0) State.fireIDs[queue] = [.. State.fireIDs[source]];
            for (int place = 0; place < Current.Count; place++) Net.Hero_up_queue(queue + 1, Current[place], place + 1);
        }
        Send(queue);
    }

    /// <summary>Sends a line-up (from 0) into the coming fights: it gains their experience, and its power is shown.</summary>
    public static void Send(int queue)
    {
        State.currentHeroQueueId = queue + 1;
        State.fightCatIds = [.. State.fireIDs.ElementAtOrDefault(queue) ?? []];
        Town.CalCurrentFireNum();
        EventName.RefeshHeroListFireId.Raise();
    }

    /// <summary>The line-up (from 0) for a side mode (<see cref="gameplay_manage"/>): the one chosen there, else the one in use.</summary>
    public static int For(int mode) =>
        PlayerPrefsDataManger.Instance.UserPlayerPrefsData.ModeLineUps.GetValueOrDefault(mode, State.inFireHeroQueueId);

    /// <summary>Makes the line-up in use fight again after a side mode.</summary>
    public static void Restore()
    {
        if (State.currentHeroQueueId != State.inFireHeroQueueId + 1) Send(State.inFireHeroQueueId);
    }

    /// <summary>Puts a hero into a place (from 0), unless it can't join the others.</summary>
    public static Obstacle? Place(int place, int heroId)
    {
        List<int> next = [.. Current];
        next[place] = heroId;
        if (LineUps.ObstacleIn(TableSet.Current, next) is { } obstacle) return obstacle;
        int number = State.inFireHeroQueueId + 1, left = Current[place];
        State.fireIDs[number - 1] = next;
        Net.Hero_Down_queue(number, place + 1);
        Net.Hero_up_queue(number, heroId, place + 1);
        State.fightCatIds = [.. next];
        // The hero that leaves no longer counts as new, even if its page was never opened.
        if (Player.IsNewHero(left)) Player.DownHero(left);
        EventName.RefeshHeroListFireId.Raise();
        return null;
    }

    /// <summary>Whether the player has bought a line-up, as those beyond the third have to be.</summary>
    public static bool IsBought(int number) => Player.heroListInfo.hero_queue_list.Exists(queue => queue.queue_id == number);
}
