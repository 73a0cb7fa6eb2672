using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Commands for testing, on six pages. Most are buttons with a <see cref="GmOrder"/> in the template.</summary>
public sealed class GmPanel : GmScreen
{
    const string Done = "执行成功";

    protected override void OnCreated()
    {
        foreach (var page in (string[])["system", "combat", "item", "gameplay", "recharge", "other"])
            FindToggle($"tabs/{page}Toggle").Changed.Add(on => SetActive(page + "Panel", on));
        Press("btnClose", OnClose);
        HearAnswer(Protocol.GM.ToItemGmId(), Confirm);

        Press("systemPanel/features/btnFunctionClose", CloseFeatures);
        Press("systemPanel/features/btnSkipGuide", () =>
        {
            ConstConfig.isJumpGuide = true;
            State.openFunctionIdList.AddRange([function_open.Get(Openings.EliteLevels)!, function_open.Get(Openings.Town)!]);
            GameHelp.OpenFunctionPanel();
        });

        OnNumber("combatPanel/skill", _ => true, slot => State.useSkillType = slot);
        ChooseMonsters("combatPanel/monster");
        ChooseRound("combatPanel/round");
        Press("combatPanel/cats/btnAddRunesInLevel", FillShelf);
        Press("combatPanel/cats/btnMultiplyDamage", Strengthen);

        Press("itemPanel/heroes/btnUnlockAllHeroes", GiveHeroes);
        Press("gameplayPanel/town/btnSciences", LearnSciences);
        Press("gameplayPanel/level/btn", () =>
        {
            if (Number("gameplayPanel/level/id") is { } id && level.Get(id) is { } row
                && Number("gameplayPanel/level/difficulty") is { } difficulty)
                Net.SendItemGM("pass_level", $"{id}_{difficulty}_{row.round_number}_{Stars}");
        });
        OnNumber("gameplayPanel/tower", times => times > 0, times => PassTower([.. Enumerable.Repeat(times + 1, times)], times));
        Press("otherPanel/free/btnExecuteGmCommand", () => SendFree("otherPanel/free/gmInputField"));
        Press("otherPanel/more/btnMore", () => GameUIManager.Open(UIModule.GMPannel));
    }

    public override void OnEnable() => FindToggle("tabs/systemToggle").IsOn = true;

    protected override void Confirm() => GameHelp.ShowTip(Done);
}
