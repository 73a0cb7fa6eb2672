using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Hourglasses for the science under research. It opens with that science's id.</summary>
public sealed class ItemBoostPanel : BasePannel<int>
{
    const int Faster = 7440, NextLevel = 7376, NoneLeft = 3201;

    static int[] Hourglasses => sundry.Get(SpeedUps.Row)?.parameter ?? [];

    protected override void OnCreated()
    {
        Press(["cover", "Root/btnClose"], OnClose);
        Press("Root/btnOneClick", UseWhatItTakes);
        Hear(EventName.ServerTechResearchTimeChange, () =>
        {
            Refresh();
            GameHelp.ShowTip(Faster);
        });
        Every(1, ShowTime);
    }

    public override void OnEnable() => Refresh();

    public override void OnDisable() => EventName.UpdateTechTime.Raise(Data);

    void Refresh()
    {
        if (town_institute_science.Get(Data) is not { } row) return;
        int level = Player.TechLevel(Data);
        SetSprite("Root/tech/frame/icon", ConstConfig.TechIconRoot + row.icon_res);
        SetText("Root/tech/txtName", $"{TechTexts.Name(row)} {LangageContent.Level(level)}");
        SetText("Root/tech/txtNow", TechTexts.Effect(row, level));
        SetText("Root/tech/txtNext", LangageContent.Named(NextLevel, TechTexts.Effect(row, Math.Min(level + 1, row.level_max))));
        FindGo("Root/propItemParent").ShowCells<PropBoostItem, int>(Hourglasses, (cell, id) => cell.UpdateUI(id, Data));
        ShowTime();
    }

    void ShowTime()
    {
        int left = Player.GetTechTimeLeft(Data);
        SetText("Root/tech/progress/text", GameHelp.FormatSecondsToHMSRounded(left));
        FindImage("Root/tech/progress/fill").FillAmount = left / Math.Max(1, GameHelp.GetTechResearchTime(Data));
    }

    void UseWhatItTakes()
    {
        int left = Player.GetTechTimeLeft(Data);
        var (items, wasted) = SpeedUps.Choose(left,
            [.. Hourglasses.Select(id => (id, item_effect_supplement.Get(id)!.speed_up_duration))], GameHelp.GetPropNum);
        if (left == 0) GameHelp.ShowTip(TownTexts.Finished);
        else if (items.Count == 0) GameHelp.ShowTip(NoneLeft);
        else if (wasted > 60) GameUIManager.Open(UIModule.ConfirmSpeedupPanel, new ConfirmSpeedupPanel.OpenData(Data, items, wasted));
        else Net.SendModuleSpeedup(Protocol.TownInstituteInfo.proto_mod, Data, items);
    }
}
