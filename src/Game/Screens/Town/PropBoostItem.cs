using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A kind of hourglass, to be used one by one.</summary>
public sealed class PropBoostItem : ScreenPart
{
    int hourglass, science;

    protected override void OnCreated() => Press("btnUse", Use);

    public void UpdateUI(int itemId, int techId)
    {
        (hourglass, science) = (itemId, techId);
        var cell = Find<ItemCell>("item");
        cell.Show(itemId);
        cell.Count = GameHelp.GetPropNum(itemId).ToFormattedString(); // even if there is none
        SetText("txtPropName", GameHelp.GetItemName(itemId));
        Say("txtExplain", item.Get(itemId)?.des_langId ?? 0);
    }

    void Use()
    {
        if (Player.GetTechTimeLeft(science) == 0) GameHelp.ShowTip(TownTexts.Finished);
        else if (GameHelp.GetPropNum(hourglass) < 1) GameHelp.OpenPropWherePanel(hourglass);
        else Net.SendModuleSpeedup(Protocol.TownInstituteInfo.proto_mod, science, [new(hourglass, 1)]);
    }
}
