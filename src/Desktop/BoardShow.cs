using Starstack.Engine;
using Starstack.Game;

namespace Starstack.Desktop;

/// <summary>The show room of the board: cats to call, drag, merge and send home, gear for them, and no enemies.</summary>
public sealed class BoardShow : Component
{
    const int Sword = 91101, Shield = 91201, Bell = 91301, Cookie = 92012;

    protected override void OnCreated()
    {
        UIManager.instance.OnInit();
        var board = new TrialFight(1);
        board.Arrange();
        foreach (int thing in (ReadOnlySpan<int>)[Sword, Sword, Shield, Bell, Cookie]) GameEquipManager.instance.AddEquip(thing);
        foreach (var (name, command) in (ReadOnlySpan<(string, Event)>)[("call", EventName.CreateRandEntity),
            ("sort", EventName.SortEntity), ("merge", EventName.AutoCombine)])
            Object.Find(name)!.Get<Button>()!.Clicked.Add(command.Raise);
    }
}
