using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The quartermaster: gear, and items that help at once.</summary>
public sealed class RandomEvent_1 : PickPanel
{
    const int PickOne = 2051, SwapAll = 30551, SwapsLeft = 2057;

    public override void OnEnable()
    {
        SetText("rootNode/window/titleTxt", Title(fight_quartermaster.Get(Data.paramValue)?.level ?? 0));
        Say("rootNode/window/descTxt", PickOne);
        Say("rootNode/changeBtn/btnName", SwapAll);
        base.OnEnable();
    }

    /// <summary>Only a blessing of the temple allows swaps.</summary>
    protected override int Swaps => LevelOffsiteBuff.GetArmyReplacementChance();
    protected override string AboutSwaps => Text(SwapsLeft, limitCount);

    protected override IEnumerable<Gift> Draw() =>
        from offer in EventOffer.FromQuartermaster(Data.paramValue, LevelManager.Instance.lvlLogic.isNotDamageWall())
        select new Gift(card => card.OnInitItem(offer), () => GameEquipManager.instance.AddEquip(offer.Item.id, offer.EquipSkillIds));
}
