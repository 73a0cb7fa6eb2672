using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A floor of the tower before the climb: which camp it favours, what it pays, and who goes.</summary>
public sealed class TowerChalleng : ModeEntryPanel
{
    const int Title = 7001, More = 7016, Less = 7017;

    tower floor = null!;

    protected override int Mode => Openings.Tower;

    protected override void OnCreated()
    {
        base.OnCreated();
        // After a lost connection, the last victory may be recorded only now.
        Hear(EventName.isTimeFinshResh, () =>
        {
            floor = TowerData.Instance.Floor;
            Refresh();
        });
    }

    public override void OnInitData(object? datas) => floor = (tower)datas!;

    protected override void Refresh()
    {
        Say("entry/title", Title);
        SetText("entry/level", FloorPlan.NameOf(floor.id));
        ShowCamp("camp1", floor.damage_buff[0], More, "#5cb100");
        ShowCamp("camp2", floor.damage_buff[1], Less, "#d84343");
        bool isClimbed = TowerData.Instance.TowerMainData.pass_highest_layer_id == tower.All.Count;
        ShowPrizes([.. (isClimbed ? [] : floor.first_reward).Items().Select(item => new Prize(item, First)),
            .. floor.base_reward.Items().Select(item => new Prize(item)),
            .. TowerFloors.Extra(floor).Select(item => new Prize(item, Extra)),
            .. floor.random_reward_show.Items().Select(item => new Prize(item, Maybe))]);
    }

    void ShowCamp(string path, int[] buff, int text, string colour)
    {
        var camp = cat_camp.Get(buff[0])!;
        SetSprite(path + "/icon", camp.res);
        Say(path + "/text", text, Text(camp.name_langId), $"<color={colour}>{Math.Abs(buff[1]) / 100}%</color>");
    }

    protected override void Enter() => LevelManager.Instance.EnterLevel(LevelType.tower, floor.id);
}
