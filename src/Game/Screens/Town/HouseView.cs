using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A house on its lawn, and the cats who live in it before the door: the word "house-view" of the templates.</summary>
public sealed class HouseView : ScreenPart
{
    const int Cats = 3;

    public void UpdateUI(int buildingId)
    {
        if (town.Get(buildingId) is not { } house) return;
        SetText("titleText", LangageContent.GetLangage(house.name_id));
        SetText("level/text", (TownDataManger.Instance.GetOneBuildObjData(buildingId)?.lv ?? 0) + LangageContent.GetLangage(1521));
        UIUtils.SetSprite(FindImage("ground/building"), "Image/techBuild/" + house.build_res, isNativeSize: true);
        for (int place = 1; place <= Cats; place++)
        {
            var tenant = TownDataManger.Instance.PostAt(buildingId, place);
            SetActive($"cat{place}", tenant != null);
            if (tenant != null) Find<ScreenSkeleton>($"cat{place}/figure").Data = HeroFigures.Of(tenant.hero_id);
        }
    }
}
