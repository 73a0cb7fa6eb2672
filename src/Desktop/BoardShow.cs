using Starstack.Engine;
using Starstack.Game;

namespace Starstack.Desktop;

/// <summary>The show room of the board: cats to be called, dragged, merged and sent home, and nobody to fight.</summary>
public sealed class BoardShow : Component
{
    protected override void OnCreated()
    {
        Object.Stage.Timers += GameTimerManager.instance.OnUpdate;
        UIManager.instance.OnInit();
        var board = new TrialFight(1);
        board.Arrange();
        foreach (var (name, command) in (ReadOnlySpan<(string, string)>)[("call", EventName.CreateRandEntity), ("sort", EventName.SortEntity), ("merge", EventName.AutoCombine)])
            Object.Find(name)!.Get<Button>()!.Clicked.Add(() => EventManager.Dispatch(command, 0));
    }
}
