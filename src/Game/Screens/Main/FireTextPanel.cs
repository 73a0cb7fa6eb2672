namespace Starstack.Game;

/// <summary>Tells that the line-up has become stronger or weaker: the power of before, and the change counted up.</summary>
public sealed class FireTextPanel : BasePannel
{
    FireFloteText totalNumFireFloteText = null!, ChangeNumFireFloteText = null!;

    protected override void OnCreated()
    {
        totalNumFireFloteText = Find<FireFloteText>("FireTextGo/Root/totalNum");
        ChangeNumFireFloteText = Find<FireFloteText>("FireTextGo/Root/ChangeNum");
    }

    public override void OnEnable()
    {
        var town = TownDataManger.Instance;
        town.CalCurrentNextNum();
        int num = (int)NumberExtensions.Round(town.fireNextTotalNum - town.firecurrentTotalNum);
        if (num != 0)
        {
            GameNetWork.instance.netLogic.SendGetHeroRefreshPower();
            totalNumFireFloteText.ShowTotalText();
            ChangeNumFireFloteText.ShowChangeText(num, OnClose);
        }
        else OnClose();
        town.CalCurrentFireNum();
        EventManager.Dispatch(EventName.UpDateFireText);
    }
}
