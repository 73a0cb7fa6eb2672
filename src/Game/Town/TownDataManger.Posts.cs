using Starstack.Tables;
using static Starstack.Game.Answers;

namespace Starstack.Game;

/// <summary>
/// Cats that live in houses and help there. They move at once, and the server is told step by step. If it refuses one, the town
/// is requested again.
/// </summary>
public sealed partial class TownDataManger
{
    readonly Dictionary<int, List<HeroUpBuildSlot>> slots = [];

    /// <summary>The cats at work in a building.</summary>
    public List<HeroUpBuildSlot>? GetHeroUpBuildSlots(int buildingId) => slots.GetValueOrDefault(buildingId);

    /// <summary>Where a cat lives, if it has a house.</summary>
    public HeroUpBuildSlot? HomeOf(int heroId) => slots.Values.SelectMany(posts => posts).FirstOrDefault(post => post.hero_id == heroId);

    /// <summary>The cat at a place of a building.</summary>
    public HeroUpBuildSlot? PostAt(int buildingId, int position) =>
        GetHeroUpBuildSlots(buildingId)?.Find(post => post.position == position);

    void AddPosts() => Refused<HeroUpBuildSlot>(_ => SendTownLogin());

    /// <summary>Moves a cat in. If it already had a home, the cat that it replaces moves there.</summary>
    public void MoveIn(int heroId, int buildingId, int position)
    {
        HeroUpBuildSlot? tenant = PostAt(buildingId, position), home = HomeOf(heroId);
        if (tenant != null) Leave(tenant);
        if (home != null) Leave(home);
        Enter(new(heroId, buildingId, position));
        if (tenant != null && home != null) Enter(home with { hero_id = tenant.hero_id });
        PostsChanged();
    }

    public void MoveOut(HeroUpBuildSlot post)
    {
        Leave(post);
        PostsChanged();
    }

    void Enter(HeroUpBuildSlot post)
    {
        slots[post.building_id].Add(post);
        Net.SendTownUpHero(post);
    }

    void Leave(HeroUpBuildSlot post)
    {
        slots[post.building_id].Remove(post);
        Net.SendTownDownHero(post);
    }

    void PostsChanged()
    {
        CalRedBuildPoint();
        EventName.ReshBuildHeroPanelList.Raise();
    }
}
