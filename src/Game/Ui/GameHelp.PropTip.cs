using Starstack.Tables;

namespace Starstack.Game;

public static partial class GameHelp
{
    /// <summary>Shows more about an item: equipment and heroes have screens of their own, the rest a short tip.</summary>
    /// <param name="gearLevel">The level of a piece of gear.</param>
    public static void ShowPropTip(int itemId, int gearLevel = 1)
    {
        var layer = UIManager.instance.InFront(UILayerConfig.UITipsLayer);
        switch (item.Get(itemId)?.type)
        {
            case ItemTypes.Gear:
                GameUIManager.Open(UIModule.HeroEquipInfoPanel, new HeroEquipInfoPanel.OpenData(0,
                    (EquipmentType)(equipment.Get(itemId)?.group ?? 0), 0, IsShow: true, itemId, gearLevel), layer);
                break;
            case ItemTypes.Hero:
                GameUIManager.Open(UIModule.HeroUpGradeUI,
                    new HeroUpGradeUI.OpenData(itemId, TowerData.Instance.catTableList, IsPreview: true), layer);
                break;
            default:
                GameUIManager.Open(UIModule.PropsItem, itemId, layer);
                break;
        }
    }

    /// <summary>Says that something runs short.</summary>
    public static void ShowPropLanguageTip(int textId) => ShowTip(Obstacle.Lack(textId));

    /// <summary>Says what is in the way. Goods are named by the text with their id.</summary>
    public static void ShowTip(Obstacle obstacle) =>
        ShowTip(obstacle.Text, obstacle.Missing == 0 ? obstacle.Number : Text(obstacle.Missing));

    /// <summary>Says what is in the way, or lists the places where a missing item is found.</summary>
    public static void Explain(Obstacle obstacle)
    {
        if (obstacle.Missing != 0) OpenPropWherePanel(obstacle.Missing);
        else ShowTip(obstacle);
    }

    /// <summary>Lists where an item is found; in fights and at their end only says that it runs short. Does nothing in lessons.</summary>
    public static void OpenPropWherePanel(int itemId)
    {
        if (Player.executeGuideId != 0) return;
        if (Town.selectPos < 0)
        {
            ShowPropLanguageTip(itemId);
            return;
        }
        HideChangeTips();
        GameUIManager.Open(UIModule.PropWherePanel, item.Get(itemId), UIManager.instance.InFront(UILayerConfig.UITipsLayer));
    }
}
