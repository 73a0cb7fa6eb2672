namespace Starstack.Tables;

/// <summary>Heroes, and the steps by which they grow.</summary>
static class HeroRules
{
    public static void Check(Inspection look)
    {
        look.NoGaps<cat_lvup>();
        look.NoGaps<cat_qualup>();
        look.NoGaps<cat_tofight>();
        look.NoGaps<team_lvup>();
        CheckHeroes(look);
        CheckLevels(look);
        CheckBoard(look);

        if (look.All<team_lvup>() is [.., var top])
            look.Must(top.exp >= 100_000_000, top, nameof(top.exp), "must be at least 100000000, so that nobody gets past the last level");
    }

    static void CheckHeroes(Inspection look)
    {
        int positions = look.All<cat_lvup>().Select(row => Math.Max(row.unlock_talent, row.awake_skill))
            .Concat(look.All<cat_qualup>().Select(row => row.awake_skill)).DefaultIfEmpty(1).Max();
        look.Each<cat>(hero =>
        {
            look.Must(hero.model == hero.id, hero, nameof(hero.model), "must be the hero's own id");
            if (!hero.IsOwnable) return;
            look.Must(hero.skill_id.Length >= positions, hero, nameof(hero.skill_id),
                $"must have at least {positions} skills, since levels and qualities unlock that many");
            look.Must(hero.soul_item > 0, hero, nameof(hero.soul_item), "empty");
            look.Must(look.Get<item>(hero.id) is not { } item || item.type == ItemTypes.Hero && item.quality == hero.quality,
                hero, nameof(hero.quality), "must be the quality of its item, whose type must be 11");
            look.Must(look.Get<cat_qualup>(hero.quality_level) is not { } step || step.quality == hero.quality,
                hero, nameof(hero.quality_level), "must be a step of the hero's own quality");
        });
    }

    static void CheckLevels(Inspection look)
    {
        int talents = 0;
        cat_lvup? before = null;
        look.Each<cat_lvup>(row =>
        {
            // Players pay all costs of a row, but see only those of its type, so the others have to be 0.
            look.Must(row.type == HeroSteps.Experience || row.exp_number == 0, row, nameof(row.exp_number),
                "must be 0, since only steps of type 1 cost experience");
            look.Must(row.type == HeroSteps.Awakening || row.soul_number == 0, row, nameof(row.soul_number),
                "must be 0, since only awakenings (type 3) cost souls");
            int currency = row.type == HeroSteps.Breakthrough ? 1 : 0;
            look.Must(row.item_consume.Length > currency && row.item_consume[currency][0] == Goods.Gold,
                row, nameof(row.item_consume), $"pair {currency + 1} must be gold");
            if (row.unlock_talent > 0)
                look.Must(row.unlock_talent == ++talents,
                    row, nameof(row.unlock_talent), $"must be {talents}, since talents are unlocked in order");
            look.Must(before is not { type: HeroSteps.Breakthrough } || row.unlock_talent + row.awake_skill > 0,
                row, nameof(row.unlock_talent), "a breakthrough leads here, so this or awake_skill must name a skill to present");
            before = row;
        });
    }

    static void CheckBoard(Inspection look)
    {
        look.Each<cat_merge>(row => look.Must(row.id <= 7, row, "id", "must be at most 7, the most stars"));
        look.Each<cat_tofight>(row =>
        {
            bool last = row.id == look.All<cat_tofight>().Count;
            look.Must(last ? row.consume == -1 : row.consume > 0,
                row, nameof(row.consume), last ? "must be -1 at the last step" : "must be above 0 before the last step");
            look.Must(row.id == 1 || row.tofight_num > look.Get<cat_tofight>(row.id - 1)!.tofight_num,
                row, nameof(row.tofight_num), "must be higher than in the row before");
        });
        look.Each<cat_formation>(row => look.Must(row.condition_parameter.Length > 0, row, nameof(row.condition_parameter), "empty"));
    }
}
