namespace Starstack.Game;

/// <summary>The buffs on a unit, and what goes on there step by step (<see cref="Story"/>).</summary>
public sealed partial class CharacterSkillSystem
{
    readonly List<BuffBase> buffs = [];
    readonly List<Story> stories = [];

    /// <summary>The buffs on it now.</summary>
    public IReadOnlyList<BuffBase> Buffs => buffs;

    /// <summary>Whether the unit has the buff with this row id. It never has the same one twice.</summary>
    public bool HasBuff(int id)
    {
        foreach (var buff in buffs)
            if (buff.buffInfo.id == id) return true;
        return false;
    }

    /// <summary>Whether one of its buffs shows this picture.</summary>
    public bool Shows(string picture)
    {
        foreach (var buff in buffs)
            if (buff.Shows(picture)) return true;
        return false;
    }

    internal void AddBuff(BuffBase buff)
    {
        buffs.Add(buff);
        buff.OnInit();
    }

    internal void RemoveBuff(BuffBase buff)
    {
        buffs.Remove(buff);
        buff.End();
    }

    /// <summary>Begins a story, which ends early if the unit dies or the round ends.</summary>
    public Story BeginStory(IEnumerable<Until> waits, Action? after = null)
    {
        var story = new Story(waits, owner, after);
        story.Go();
        if (!story.IsOver) stories.Add(story);
        return story;
    }

    void GoOn(string moment)
    {
        for (int i = 0; i < stories.Count; i++) stories[i].OnMoment(moment);
        stories.RemoveAll(story => story.IsOver);
    }

    /// <summary>Ends all stories and buffs.</summary>
    public void OnReset()
    {
        while (stories.Count > 0)
        {
            stories[^1].End();
            stories.RemoveAt(stories.Count - 1);
        }
        while (buffs.Count > 0) RemoveBuff(buffs[^1]);
        currentUseSkillData = null;
    }
}
