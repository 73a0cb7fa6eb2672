using System.Numerics;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Three cats of the line-up stand at the door, and the player lets one in.</summary>
public sealed class RandomEvent_2 : PickPanel
{
    const int LuckAfterSwap = 122, Certain = 10000, PickOne = 2052, OtherCats = 2053, WithMoreStars = 2054, PerhapsMoreStars = 2055;

    /// <summary>Players may only swap after more rounds than this.</summary>
    const int LateRounds = 4;

    /// <summary>How much taller the window is for cats than for items, and how far its upper edge moves up.</summary>
    const float Taller = 100, Higher = 70;

    static int Luck => sundry.Number(LuckAfterSwap);

    protected override void OnCreated()
    {
        base.OnCreated();
        var window = FindRectTransform("rootNode/window");
        window.Size += new Vector2(0, Taller);
        window.Anchored += new Vector2(0, Higher - Taller / 2);
        SetActive("rootNode/window/NeedImage", false);
        SetActive("rootNode/window/CatImage", true);
    }

    public override void OnEnable()
    {
        SetText("rootNode/window/titleTxt", Title(Data.paramValue));
        Say("rootNode/window/descTxt", PickOne);
        Say("rootNode/changeBtn/btnName", OtherCats);
        base.OnEnable();
    }

    protected override int Swaps => Levels.finishRoundId > LateRounds ? 1 : 0;
    protected override string AboutSwaps => Text(Luck >= Certain ? WithMoreStars : PerhapsMoreStars, Data.paramValue + 1);

    /// <summary>Draws three different cats, if the line-up has enough. After a swap one of them may have one more star.</summary>
    protected override IEnumerable<Gift> Draw()
    {
        var cats = BMathUtil.GetRandomList(Levels.catList);
        var chance = Fight.Current.Chance;
        int lucky = Swaps > limitCount && chance.Range(0, Certain) < Luck ? chance.Range(0, Cards) : -1;
        for (int i = 0; i < Cards; i++)
        {
            if (cat.Get(BMathUtil.GetItemByMOD(cats, i)) is not { } row) continue;
            int star = Data.paramValue + (i == lucky ? 1 : 0);
            yield return new(card => card.OnInitCat(row, star), () => GameCatManager.instance.OnDropCat(row.id, star));
        }
    }
}
