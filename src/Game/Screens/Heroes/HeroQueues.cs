using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The player's five line-ups. One is in use until he chooses another; side modes may have theirs, which fights there and nowhere
/// else. What is changed here goes to the server at once; nobody waits for its answer.
/// </summary>
public static class HeroQueues
{
    const int NobodyThere = 4507;

    /// <summary>The heroes of the line-up in use, by their places; 0 where nobody stands.</summary>
    public static List<int> Current => State.fireIDs[State.inFireHeroQueueId];

    /// <summary>Whether somebody stands in a line-up. If not, the player hears of it.</summary>
    public static bool HasSomebody(IEnumerable<int>? lineUp)
    {
        if (lineUp?.Any(hero => hero != 0) == true) return true;
        GameHelp.ShowTip(NobodyThere);
        return false;
    }

    /// <summary>Takes a line-up (from 0) into use. The first time it starts as a copy of the one before.</summary>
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

    /// <summary>The heroes of a line-up (from 0) are the ones that fight, and learn by it. From now on it is their power that rises and falls.</summary>
    public static void Send(int queue)
    {
        State.currentHeroQueueId = queue + 1;
        State.fightCatIds = [.. State.fireIDs.ElementAtOrDefault(queue) ?? []];
        Town.CalCurrentFireNum();
        EventName.RefeshHeroListFireId.Raise();
    }

    /// <summary>The line-up (from 0) for a side mode (<see cref="gameplay_manage"/>): the one chosen there, else the one in use.</summary>
    public static int For(int mode) => PlayerPrefsDataManger.Instance.UserPlayerPrefsData.ModeLineUps.GetValueOrDefault(mode, State.inFireHeroQueueId);

    /// <summary>Behind a side mode those fight again who are in use.</summary>
    public static void Return()
    {
        if (State.currentHeroQueueId != State.inFireHeroQueueId + 1) Send(State.inFireHeroQueueId);
    }

    /// <summary>Puts a hero into a place (from 0), unless the others don't let him.</summary>
    public static Obstacle? Place(int place, int heroId)
    {
        List<int> next = [.. Current];
        next[place] = heroId;
        if (LineUps.Join(TableSet.Current, next) is { } obstacle) return obstacle;
        int number = State.inFireHeroQueueId + 1, left = Current[place];
        State.fireIDs[number - 1] = next;
        Net.Hero_Down_queue(number, place + 1);
        Net.Hero_up_queue(number, heroId, place + 1);
        State.fightCatIds = [.. next];
        // Who has fought isn't new, though nobody may have looked at his page.
        if (Player.IsNewHero(left)) Player.DownHero(left);
        EventName.RefeshHeroListFireId.Raise();
        return null;
    }

    /// <summary>Line-ups beyond the third are bought.</summary>
    public static bool IsBought(int number) => Player.heroListInfo.hero_queue_list.Exists(queue => queue.queue_id == number);
}
