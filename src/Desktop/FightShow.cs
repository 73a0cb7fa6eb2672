using Starstack.Engine;
using Starstack.Game;

namespace Starstack.Desktop;

/// <summary>The show room of fights: cats and monsters fight on the real board. The buttons begin another fight.</summary>
public sealed class FightShow : Component
{
    protected override void OnCreated()
    {
        foreach (var button in Object.Find("fights")!.GetAllInChildren<Button>()) button.Clicked.Add(() => Begin(button.Object.Name));
        Begin("few");
    }

    static void Begin(string name)
    {
        var fight = new TrialFight(1);
        if (name == "few") AddFew(fight);
        else TrialFight.Crowd(fight);
        fight.Fight.After(1, fight.Start);
    }

    static void AddFew(TrialFight fight)
    {
        fight.Obstacle(1, 7, 1);
        fight.Obstacle(2, 7, 5);
        fight.Monster(20051, 2, 1);
        fight.Monster(20211, 1, 3);
        fight.Monster(20071, 2, 5);
        fight.Monster(20011, 3, 0);
        fight.Monster(20061, 3, 6);
        fight.Monster(20021, 4, 2);
        fight.Monster(20031, 4, 4);
        fight.Cat(1202, 9, 1, 2);
        fight.Cat(1101, 9, 5, 3);
        fight.Cat(1501, 10, 6, 2);
        fight.Cat(1201, 11, 0);
        fight.Cat(1601, 11, 3);
        fight.Cat(1401, 12, 1, 2);
        fight.Cat(1502, 12, 5);
    }
}
