using System.Globalization;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Commands for testing, on six pages. Most are buttons with a <see cref="GmOrder"/> in the template; here stand those that
/// change something in the game itself, or that take several commands.
/// </summary>
public sealed class GmPanel : BasePannel
{
    const string Done = "执行成功";
    const int EliteLevels = 2021, Town = 4010;
    const int TowerTicket = 22121, Queue = 1, Round = 5, Stars = 3;

    static GameGlobalVar State => GameGlobalVar.instance;
    static GameNetLogic Net => GameNetWork.instance.netLogic;

    protected override void OnCreated()
    {
        foreach (var page in (string[])["system", "combat", "item", "gameplay", "recharge", "other"])
            FindToggle($"tabs/{page}Toggle").Changed.Add(on => SetActive(page + "Panel", on));
        Press("btnClose", OnClose);
        HearAnswer(Protocol.GM.ToItemGmId(), Tell);

        Press("systemPanel/features/btnFunctionClose", () => PlayerManager.instance.SelfPlayer.openFunctionList.ForEach(Net.SendCloseFunction));
        Press("systemPanel/features/btnSkipGuide", () =>
        {
            ConstConfig.isJumpGuide = true;
            State.openFunctionIdList.AddRange([function_open.Get(EliteLevels)!, function_open.Get(Town)!]);
            GameHelp.OpenFunctionPanel();
        });

        // These switches hold until the program ends.
        OnNumber("combatPanel/skill", _ => true, slot => State.useSkillType = slot);
        OnNumber("combatPanel/monster", id => monster.Get(id) != null, id => (ConstConfig.testMonsterId, ConstConfig.testMonster) = (id, true));
        OnNumber("combatPanel/round", round => round > 0, round => (State.jumpRoundId, State.isJumpRound) = (round, true));
        Press("combatPanel/cats/btnAddRunesInLevel", () =>
        {
            foreach (int piece in ConstConfig.equipList) GameEquipManager.instance.AddEquip(piece);
            Tell();
        });
        Press("combatPanel/cats/btnMultiplyDamage", () =>
        {
            TowerData.Instance.isActiveAddDamage = true;
            Tell();
        });

        Press("itemPanel/heroes/btnUnlockAllHeroes", () => TowerData.Instance.catTableList.ForEach(hero => Net.SendItemGM("add_item", $"{hero.id}_1")));
        Press("gameplayPanel/town/btnSciences", () => Array.ForEach([.. town_institute_science.All], row => Net.SendItemGM("town_institut_open_all", $"{row.id}")));
        Press("gameplayPanel/level/btn", () =>
        {
            if (Number("gameplayPanel/level/id") is { } id && level.Get(id) is { } row && Number("gameplayPanel/level/difficulty") is { } difficulty)
                Net.SendItemGM("pass_level", $"{id}_{difficulty}_{row.round_number}_{Stars}");
        });
        OnNumber("gameplayPanel/tower", times => times > 0, times =>
        {
            Net.SendItemGM("add_item", $"{TowerTicket}_{times}");
            for (int i = 0; i < times; i++) Net.SendPassTower(times + 1, Queue, Round, Stars);
        });
        Press("otherPanel/free/btnExecuteGmCommand", () =>
        {
            if (GmCommands.Read(FindInputField("otherPanel/free/gmInputField").Text) is { } order) Net.SendItemGM(order.cmd, order.args);
        });
    }

    public override void OnEnable() => FindToggle("tabs/systemToggle").IsOn = true;

    /// <summary>Says what a button does with the number beside it, if that is one to work with.</summary>
    void OnNumber(string line, Func<int, bool> fits, Action<int> act) => Press(line + "/btn", () =>
    {
        if (Number(line + "/value") is not { } number || !fits(number)) return;
        act(number);
        Tell();
    });

    int? Number(string field) => int.TryParse(FindInputField(field).Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : null;

    static void Tell() => GameHelp.ShowTip(Done);
}
