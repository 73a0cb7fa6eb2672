using Starstack.Server;
using Starstack.Tables;

namespace Starstack.Bench.Days;

/// <summary>
/// Chooses who fights and who is trained. The pupils are a wall, a healer and the finest of the others: the lowest of them is trained
/// first, and they fight as soon as they have nearly caught up. Two helpers follow at a distance, for fights that need other
/// heroes, and the rest far behind, so that their souls are of use.
/// </summary>
sealed class Trainer(Account account, Diary diary)
{
    const int Places = 5, Wall = 2, Healer = 5, Helpers = 2, MostSteps = 400;
    const double NearlyCaughtUp = 0.8, ALittle = 0.3;

    public int[] Team { get; private set; } = [];
    int[] helpers = [], pupils = [];

    int[] Others => [.. account.Get<Heroes>().owned.Select(hero => hero.id).Except(pupils)];

    /// <summary>The item that was missing at the last attempt to raise a hero's level, if any.</summary>
    public int? Missing { get; private set; }

    public int Lowest => Team.Length == 0 ? 1 : Team.Min(id => Hero(id).lv);

    /// <summary>Gold that the next level of the team's lowest hero costs.</summary>
    public int Reserve =>
        account.Tables.Get<cat_lvup>(Lowest) is { } step
            ? step.item_consume.Items().Where(price => price.id == Goods.Gold).Sum(price => price.num) : 0;

    static int[] Finest(TableSet tables, IEnumerable<NetHeroBaseInfo> heroes, int count)
    {
        int[] order = [.. heroes.OrderByDescending(hero => hero.quality).ThenByDescending(hero => hero.lv).Select(hero => hero.id)];
        List<int> chosen = [];
        foreach (int id in order.Where(id => tables.Get<cat>(id)!.type == Wall).Take(1)
            .Concat(order.Where(id => tables.Get<cat>(id)!.type == Healer).Take(1)).Concat(order))
            if (chosen.Count < count && !chosen.Contains(id) && LineUps.ObstacleIn(tables, [.. chosen, id]) == null) chosen.Add(id);
        return [.. chosen];
    }

    public NetHeroBaseInfo Hero(int id) => account.Get<Heroes>().owned.First(hero => hero.id == id);

    /// <summary>Puts the best heroes owned into the first line-up.</summary>
    public void Choose()
    {
        var owned = account.Get<Heroes>().owned;
        double usual = owned.Select(hero => hero.lv).OrderDescending().Take(Places).Average();
        var ready = owned.Where(hero => hero.lv >= NearlyCaughtUp * usual).ToList();
        Team = Finest(account.Tables, ready.Count >= Places ? ready : owned.OrderByDescending(hero => hero.lv).Take(Places), Places);
        int[] wanted = Finest(account.Tables, owned, Places);
        helpers = [.. owned.Where(hero => !Team.Contains(hero.id) && !wanted.Contains(hero.id)).OrderByDescending(hero => hero.quality)
            .Take(Helpers).Select(hero => hero.id)];
        pupils = [.. Team.Union(wanted)];
        int[] places = [.. account.Get<Heroes>().lineUps[0]];
        for (int i = 0; i < Team.Length; i++)
            if (places[i] != Team[i]) account.Ask(net => net.Hero_up_queue(1, Team[i], i + 1));
    }

    /// <summary>Returns the team. After each defeat, another of its heroes is replaced by one from outside.</summary>
    public int[] LineUp(int defeats)
    {
        int[] changed = [.. Team];
        var others = account.Get<Heroes>().owned.Where(hero => !Team.Contains(hero.id)).OrderByDescending(hero => hero.lv)
            .Take(Helpers).ToList();
        if (defeats == 0 || others.Count == 0) return changed;
        changed[^(1 + (defeats - 1) % 3)] = others[(defeats - 1) % others.Count].id;
        return LineUps.ObstacleIn(account.Tables, changed) == null ? changed : Team;
    }

    public void Train()
    {
        diary.ClearLacks();
        if (account.IsOpen(Openings.HeroLevels))
            Steps.Repeat(Learners, RaiseLevel, MostSteps);
        if (account.IsOpen(Openings.HeroQualities))
            Steps.Repeat(() => pupils.OrderBy(Quality).Concat(Others.OrderBy(Quality)), RaiseQuality, MostSteps);

        int Quality(int id) => Hero(id).quality;
    }

    /// <summary>Returns the pupils, and heroes that have fallen too far behind them; the furthest behind come first.</summary>
    IEnumerable<int> Learners()
    {
        double least = pupils.Min(Progress);
        return pupils.Concat(Others.Where(id => Progress(id) < least)).OrderBy(Progress);
    }

    /// <summary>A hero's level as training compares it: helpers and others count as higher, so they stay behind the pupils.</summary>
    double Progress(int id) => Hero(id).lv / (pupils.Contains(id) ? 1 : helpers.Contains(id) ? NearlyCaughtUp : ALittle);

    /// <summary>Raises a hero by a level if that can be paid, after opening lunchboxes and purses if needed.</summary>
    bool RaiseLevel(int id)
    {
        var hero = Hero(id);
        if (account.Tables.Get<cat_lvup>(hero.lv) is not { } step || hero.lv >= HeroSteps.Limit(account.Tables, account.TeamLevel))
            return false;
        var price = HeroPrices.Level(account.Tables.Get<cat>(id)!, step);
        int gold = price.Where(part => part.id == Goods.Gold).Sum(part => part.num), experience = step.exp_number - hero.exp;
        Missing = price.Find(part => part.id != Goods.Gold && part.num > account.Owned(part.id))?.id
            ?? (!Open(HoursOfExperience, Goods.HeroExperience, experience) ? Goods.HeroExperience
                : !Open(HoursOfGold, Goods.Gold, gold) ? Goods.Gold
                : null);
        if (Missing is { } missing)
        {
            diary.NoteLack(missing);
            return false;
        }
        if (experience > 0) account.Ask(net => net.SendHeroExp(id, experience));
        account.Ask(net => net.SendHeroLvUp(id));
        return Hero(id).lv > hero.lv;
    }

    const int HoursOfGold = 22041, HoursOfExperience = 22042;

    /// <summary>Opens as many purses or lunchboxes as needed, each worth an hour's income; says whether there is enough then.</summary>
    bool Open(int hours, int item, int needed)
    {
        int missing = needed - account.Owned(item), count = (missing + account.HourlyIncome(item) - 1) / account.HourlyIncome(item);
        if (missing <= 0) return true;
        if (count > account.Owned(hours)) return false;
        account.Ask(net => net.SendUseItem(hours, count));
        return account.Owned(item) >= needed;
    }

    /// <summary>Raises a hero's quality by a step. Universal souls, and the last stones of a camp, are for pupils.</summary>
    bool RaiseQuality(int id)
    {
        var hero = Hero(id);
        var row = account.Tables.Get<cat>(id)!;
        if (account.Tables.Get<cat_qualup>(hero.quality) is not { } step) return false;
        int missing = step.soul_number - account.Owned(row.soul_item),
            stones = account.Owned(account.Tables.Get<cat_camp>(row.camp)!.camp_soul);
        bool pupil = pupils.Contains(id), all = hero.lv >= step.cat_level && stones >= step.camp_stone;
        if (!pupil && stones < 2 * step.camp_stone) return false;
        if (pupil && all && missing > 0 && missing <= account.Owned(Goods.UniversalSoul)) account.Ask(net => net.SendHeroSoul(id, missing));
        if (HeroSteps.ObstacleToNextQuality(account.Tables, hero, account.Owned) != null) return false;
        account.Ask(net => net.SendHeroQualityUp(id));
        return Hero(id).quality > hero.quality;
    }
}
