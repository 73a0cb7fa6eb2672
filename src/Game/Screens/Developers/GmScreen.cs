using System.Globalization;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What the developers' two command screens share.</summary>
public abstract class GmScreen : BasePannel
{
    const int TowerTicket = 22121, Queue = 1, Round = 5;
    protected const int Stars = 3;

    protected static void CloseFeatures() => Player.openFunctionList.ForEach(Net.SendCloseFunction);
    protected static void GiveHeroes() => TowerData.Instance.catTableList.ForEach(hero => Net.SendItemGM("add_item", $"{hero.id}_1"));
    protected static void LearnSciences() =>
        Array.ForEach([.. town_institute_science.All], row => Net.SendItemGM("town_institut_open_all", $"{row.id}"));

    protected static void PassTower(IReadOnlyCollection<int> floors, int tickets)
    {
        Net.SendItemGM("add_item", $"{TowerTicket}_{tickets}");
        foreach (int floor in floors) Net.SendPassTower(floor, Queue, Round, Stars);
    }

    protected void FillShelf()
    {
        foreach (int piece in ConstConfig.equipList) GameEquipManager.instance.AddEquip(piece);
        Confirm();
    }

    // These switches hold until the program ends.
    protected void Strengthen()
    {
        TowerData.Instance.isActiveAddDamage = true;
        Confirm();
    }

    protected void ChooseMonsters(string line) =>
        OnNumber(line, id => monster.Get(id) != null, id => (ConstConfig.testMonsterId, ConstConfig.testMonster) = (id, true));
    protected void ChooseRound(string line) =>
        OnNumber(line, round => round > 0, round => (State.jumpRoundId, State.isJumpRound) = (round, true));

    /// <summary>Sends a command written as numbers.</summary>
    protected void SendFree(string field)
    {
        if (GmCommands.Read(FindInputField(field).Text) is { } order) Net.SendItemGM(order.cmd, order.args);
    }

    /// <summary>Sets what a button does with the number next to it, if that fits.</summary>
    protected void OnNumber(string line, Func<int, bool> fits, Action<int> act) => Press(line + "/btn", () =>
    {
        if (Number(line + "/value") is not { } number || !fits(number)) return;
        act(number);
        Confirm();
    });

    protected int? Number(string field) =>
        int.TryParse(FindInputField(field).Text.Trim(), NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : null;

    /// <summary>Confirms that something was done.</summary>
    protected virtual void Confirm() { }
}
