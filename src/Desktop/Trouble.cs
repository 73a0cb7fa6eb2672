using Starstack.Engine;
using Starstack.Game;

namespace Starstack.Desktop;

/// <summary>
/// A problem with starting or saving the game, in the player's language; the small print names the file or reason, for anyone
/// who helps. The texts are here because the tables may be what is broken.
/// </summary>
public sealed record Trouble(string Simplified, string Traditional, string English, string Detail)
{
    public static Trouble CannotStart(string why) => new("游戏无法启动。", "遊戲無法啟動。", "The game can't start.", why);

    public static readonly Trouble AlreadyOpen = new("游戏已经打开了。", "遊戲已經打開了。", "The game is already open.", "");

    public static Trouble CannotSave(string why) => new("游戏无法保存进度。请检查磁盘，然后重新启动游戏。", "遊戲無法儲存進度。請檢查磁碟，然後重新啟動遊戲。",
        "The game can't save your progress. Please check the disk, then start the game again.", why);

    public static Trouble BrokenStore(Server.BrokenStore broken)
    {
        var detail = broken.Kept ?? "";
        return broken.CopyOf is { } time
            ? new($"存档损坏了，游戏从 {time:yyyy-MM-dd HH:mm} 的备份继续。", $"存檔損壞了，遊戲從 {time:yyyy-MM-dd HH:mm} 的備份繼續。",
                $"The saved game was damaged. The game continues from the backup of {time:yyyy-MM-dd HH:mm}.", detail)
            : new("存档损坏了，也没有备份，游戏重新开始。", "存檔損壞了，也沒有備份，遊戲重新開始。",
                "The saved game was damaged, and there is no backup. The game starts from the beginning.", detail);
    }

    /// <summary>Shows it above everything until the player has read it, whatever the game does behind it.</summary>
    public void Show(Stage stage, Action? read = null)
    {
        stage.Log.Print(ToString());
        var top = SceneObject.OverFrame("Trouble");
        var canvas = top.Add<Canvas>();
        (canvas.Overlay, canvas.Order) = (true, int.MaxValue);
        var box = stage.Resources.Template("prefab/UI/common/Trouble")!.Copy(top);
        box.Find("window/text")!.Get<Label>()!.Text =
            State.langType switch { langageType.en => English, langageType.tw => Traditional, _ => Simplified };
        box.Find("window/detail")!.Get<Label>()!.Text = Detail;
        box.Find("window/btnOk")!.Get<Button>()!.Clicked.Add(() =>
        {
            top.Destroy();
            read?.Invoke();
        });
    }

    public override string ToString() => $"{English}\n{Detail}";
}
