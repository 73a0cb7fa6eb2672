using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// One page of commands for quick progress, and two things to look at: a lesson and a soup. Opened from <see cref="GmPanel"/>.
/// </summary>
public sealed class GMPannel : GmScreen
{
    const int Lesson = 10436, Soup = 1101;
    const int Rounds = 20, Tickets = 400, TopFloors = 5;

    static readonly string[] Fields = ["GMNode/value", "changeNode/value", "changeRoundNode/value"];

    protected override void OnCreated()
    {
        Press("btnClose", OnClose);
        Press("page/levels/passLevelLast", () =>
        {
            Net.SendItemGM("add_item", $"{Goods.Stamina}_2000");
            foreach (var row in level.All) Net.SendItemGM("pass_level", $"{row.id}_1_{Rounds}_{Stars}");
        });
        Press("page/levels/towerPass", () => PassTower([.. tower.All.SkipLast(TopFloors).Select(row => row.id)], Tickets));
        foreach (int slot in Enumerable.Range(0, 3)) Press($"page/skillNode/skillBtn{slot + 1}", () => State.useSkillType = slot);
        Press("page/features/btnFunctionClose", CloseFeatures);
        Press("page/heroes/btnText", GiveHeroes);
        Press("page/goods/btnAddDiamond", () =>
            Array.ForEach([Goods.Diamonds, Goods.Gold, Goods.HeroExperience, 22002], id => Net.SendItemGM("add_item", $"{id}_5000000")));
        Press("page/goods/catAddAtt", LearnSciences);
        Press("page/fight/btnAddLevelEquip", FillShelf);
        Press("page/fight/AddDamageBtn", Strengthen);
        Press("page/look/btnJumpGuide", ShowLesson);
        Press("page/look/btnTest2", CookSoup);
        Press("page/GMNode/btn", () => SendFree("page/GMNode/value"));
        ChooseMonsters("page/changeNode");
        ChooseRound("page/changeRoundNode");
    }

    public override void OnEnable()
    {
        foreach (var field in Fields) FindInputField("page/" + field).Text = "";
        FindInputField("page/props/propNumInputField").Text = "10000";
    }

    /// <summary>Closes the commands and shows a lesson above the game.</summary>
    void ShowLesson()
    {
        if (guide.Get(Lesson) is not { } step) return;
        GameUIManager.Close(UIModule.GmPanel, UIModule.GMPannel);
        Player.executeGuideId = step.id;
        GuideManger.OpenGuidePanel(step);
    }

    /// <summary>Gives the cats on the current walk a soup as a witch might cook it.</summary>
    static void CookSoup()
    {
        Walk.allBuffList.Add(Soup);
        HorizontalLevelManager.instance.lvlScene.ShowSoup();
    }
}
