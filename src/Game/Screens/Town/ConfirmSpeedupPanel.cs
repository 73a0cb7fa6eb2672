using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Asks before players use hourglasses that save more time than the research still takes.</summary>
public sealed class ConfirmSpeedupPanel : BasePannel<ConfirmSpeedupPanel.OpenData>
{
    /// <summary>Hourglasses that save more than the research takes, and by how many seconds.</summary>
    public sealed record OpenData(int TechId, List<itemInfo> Items, int Wasted);

    const int MinutesWasted = 7442;

    protected override void OnCreated()
    {
        Press(["cover", "dialog/btnCancel"], OnClose);
        Press("dialog/btnConfirm", () =>
        {
            Net.SendModuleSpeedup(Protocol.TownInstituteInfo.proto_mod, Data.TechId, Data.Items);
            OnClose();
        });
    }

    public override void OnEnable() => Say("dialog/txtExplain", MinutesWasted, Goods.Rounded(Data.Wasted / 60.0));
}
