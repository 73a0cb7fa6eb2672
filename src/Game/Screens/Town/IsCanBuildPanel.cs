using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A house that isn't built yet: what it does, and what it needs.</summary>
public sealed class IsCanBuildPanel : BasePannel<int>
{
    const int Studies = 7380;

    town House => town.Get(Data) ?? new town();

    itemInfo Price => House.unlock_consume.Items().FirstOrDefault() ?? new itemInfo(Goods.Gold, 0);

    protected override void OnCreated()
    {
        Press(["cover", "go/closeBtn"], OnClose);
        Press("go/buttons/buildBtn", Build);
        Press("go/buttons/nextGoBtn", GoToCastle);
        HearRefused<TownUnlockBuilding>(_ => OnEnable());
    }

    public override void OnEnable()
    {
        Say("go/titleText", House.name_id);
        SetSprite("go/building", ConstConfig.techBuildRoot + TownBuildings.Picture(House, level: 1));
        if (Data == TownBuildings.Institute) Say("go/descText", Studies);
        else Say("go/descText", TownTexts.Makes, GameHelp.GetItemName(House.building_output));

        bool castle = Town.CanBeBuilt(House), paid = Town.isCanUnLock(House);
        SetText("go/level/text", TownTexts.CastleAt(castle ? $"{House.main_building_level}" : $"{House.main_building_level}".InRed()));
        Find<CostCell>("go/price").Show(Price, tellsOwned: true);
        Mark("go/level", castle);
        Mark("go/price", paid);

        bool both = castle && paid;
        Offer("go/buttons/buildBtn", castle, both ? 576 : 600);
        Offer("go/buttons/nextGoBtn", both || !castle, both ? 300 : 600);
    }

    void Mark(string row, bool met)
    {
        SetActive(row + "/met", met);
        SetActive(row + "/missing", !met);
    }

    void Offer(string button, bool shown, float width)
    {
        SetActive(button, shown);
        FindRectTransform(button).Width = width;
        FindButton(button).Interactable = true;
    }

    void Build()
    {
        if (!Town.CanBeBuilt(House) || !Town.isCanUnLock(House))
        {
            GameHelp.ShowPropLanguageTip(Price.id);
            return;
        }
        FindButton("go/buttons/buildBtn").Interactable = false;
        Net.SendTownUnlockBuilding(Data);
    }

    void GoToCastle()
    {
        OnClose();
        GameUIManager.Get<BuildTopPanel>()?.PointAt(TownBuildings.CastleId);
    }
}
