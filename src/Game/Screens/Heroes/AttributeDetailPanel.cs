using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// All attributes of the hero in focus, as the game works them out. Opened with true, it shows what the server last sent.
/// </summary>
public sealed class AttributeDetailPanel : BasePannel<bool>
{
    // A row of sundry
    const int Listed = 206;

    UICircularScrollView list = null!;

    static HeroHetAttrInfo Sent => Town.heroHetAttrInfo;

    protected override void OnCreated()
    {
        Press("blackBg", OnClose);
        list = FindUICircularScrollView("Root/ScrollView");
        list.Init<AttributeDetaiCell>((shown, i) =>
        {
            if (Data) shown.UpdateSevenUI(Sent.attr_list[i]);
            else shown.UpdateUI((AttributesType)sundry.Get(Listed)!.parameter[i]);
        });
    }

    public override void OnEnable()
    {
        HeroFigures.Show(Find<ScreenSkeleton>("heroRoot/hero"), State.heroIdLvAndQuality);
        SetText("Root/severFireText", Data && Sent.power > 0 ? $"{Sent.power}" : "");
        if (cat.Get(State.heroIdLvAndQuality) is { } hero)
        {
            var strength = AttributeManager.Of(hero.id);
            foreach (var cell in FindGo("Root/base").Children) cell.Get<AttributeDetaiCell>()!.UpdateBaseUI(hero, strength);
        }
        list.ShowList(Data ? Sent.attr_list.Count : sundry.Get(Listed)?.parameter.Length ?? 0);
    }
}
