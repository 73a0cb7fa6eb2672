using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Asks for a new name.</summary>
public sealed class NameChangePanel : BasePannel
{
    const int Lovely = 4524;

    static itemInfo Price => sundry.Goods(SundryRows.NamePrice)[0];

    protected override void OnCreated()
    {
        Press("bgBlack", OnClose);
        Press("bg/closeButton", OnClose);
        Press("bg/okButton", OnOk);
        var input = FindInputField("bg/msgTxt");
        input.Changed.Add(text =>
        {
            if (PlayerNames.Shortened(text) is var shortened && shortened != text) input.Text = shortened;
        });
        Hear(EventName.ChangeNameSucceed, () =>
        {
            GameHelp.ShowTip(Lovely);
            OnClose();
        });
        HearRefused<RoleInitName>(_ => FindButton("bg/okButton").Interactable = true);
    }

    public override void OnEnable()
    {
        var input = FindInputField("bg/msgTxt");
        input.Text = "";
        input.Focus();
        FindButton("bg/okButton").Interactable = true;
        SetText("bg/okButton/price/text", $"{Price.num}");
    }

    void OnOk()
    {
        var wanted = FindInputField("bg/msgTxt").Text.Trim();
        // Keeping the old name costs nothing.
        if (wanted.Length > 0 && PlayerNames.Shown(wanted) == Player.PlayerName)
        {
            OnClose();
            return;
        }
        if ((PlayerNames.ObstacleIn(wanted, sensitive_words.All) ?? Obstacle.In([Price], GameHelp.GetPropNum)) is { } obstacle)
        {
            GameHelp.ShowTip(obstacle);
            return;
        }
        FindButton("bg/okButton").Interactable = false;
        PlayerManager.instance.playerNet.GetRoleChangeName(wanted);
    }
}
