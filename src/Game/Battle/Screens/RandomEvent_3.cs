using System.Numerics;

namespace Starstack.Game;

/// <summary>Some cats have knocked but are too shy to come in. A tap sends them on.</summary>
public sealed class RandomEvent_3 : RandomEventPanel
{
    const int Shy = 30553, TapOutside = 1514;

    /// <summary>How much less tall the window is without gifts.</summary>
    const float Lower = 546;

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var part in (string[])["ItemNode1", "ItemNode2", "ItemNode3", "changeBtn", "window/NeedImage"])
            SetActive($"rootNode/{part}", false);
        SetActive("rootNode/window/CatImage", true);
        var window = FindRectTransform("rootNode/window");
        window.Size -= new Vector2(0, Lower);
        window.Anchored += new Vector2(0, Lower / 2);
        Press("clickBg", Answer);
    }

    protected override void Offer()
    {
        SetText("rootNode/window/titleTxt", Title());
        Say("rootNode/window/descTxt", Shy);
        Say("rootNode/descTxt2", TapOutside);
    }
}
