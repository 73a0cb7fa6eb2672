using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Asks whether to buy another line-up; opened with its number.</summary>
public sealed class OpenQuenePanelUI : BasePannel<int>
{
    const int Question = 4509;

    int Price => LineUps.Price(cat_formation.Get(Data)!);

    protected override void OnCreated()
    {
        Press(["bg/disButton", "bg/closeBtn"], OnClose);
        Press("bg/sureButton", Buy);
    }

    public override void OnEnable()
    {
        Say("bg/desOpenText", Question, Data);
        SetText("bg/sureButton/priceText", $"{Price}");
    }

    void Buy()
    {
        if (GameHelp.GetPropNum(Goods.Diamonds) < Price)
        {
            GameHelp.OpenPropWherePanel(Goods.Diamonds);
            return;
        }
        Net.SendHeroOpenQueue(Data);
        Player.heroListInfo.hero_queue_list.Add(new hero_queue_obj { queue_id = Data });
        EventName.RefeshHerolistOpemQueueId.Raise(Data);
        OnClose();
    }
}
