using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A small box after a round. All its buttons continue the level.</summary>
public sealed class LevelResult : Component
{
    const string Onward = "invalidBtn", ForDiamonds = "costCallBtn", ForAdverts = "TvCallBtn";

    protected override void OnCreated()
    {
        foreach (var name in (string[])[Onward, ForDiamonds, ForAdverts]) Object.Find(name)!.Get<Button>()!.Clicked.Add(GoOn);
    }

    public void SetContent(string message, bool isWon)
    {
        Say("levelResultTxt", message);
        Say($"{Onward}/btnName", isWon ? "挑战下一关" : "无视");
        Say($"{ForDiamonds}/btnName", "消耗宝石复活");
        Say($"{ForAdverts}/btnName", "看视频复活");
        foreach (var name in (string[])[ForDiamonds, ForAdverts]) Object.Find(name)!.Active = !isWon;

        void Say(string path, string text) => Object.Find(path)!.Get<Label>()!.Text = text;
    }

    void GoOn()
    {
        Object.Active = false;
        LevelManager.Instance.OnReadyLevel();
    }
}
