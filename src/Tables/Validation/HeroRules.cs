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
            look.Must(top.exp >= 100_000_000, top, nameof(top.exp), "players must never rise above the last level");
    }

    static void CheckHeroes(Inspection look)
    {
        int positions = look.All<cat_lvup>().Select(row => Math.Max(row.unlock_talent, row.awake_skill))
            .Concat(look.All<cat_qualup>().Select(row => row.awake_skill)).DefaultIfEmpty(1).Max();
        look.Each<cat>(hero =>
        {
            look.Must(hero.model == hero.id, hero, nameof(hero.model), "a hero's figure has his own id");
            if (!hero.IsOwnable) return;
            look.Must(hero.skill_id.Length >= positions, hero, nameof(hero.skill_id), $"levels and qualities unlock {positions} skills");
            look.Must(hero.soul_item > 0, hero, nameof(hero.soul_item), "empty");
            look.Must(look.Get<item>(hero.id) is not { } item || item.type == ItemTypes.Hero && item.quality == hero.quality,
                hero, nameof(hero.quality), "his item has another type or quality");
            look.Must(look.Get<cat_qualup>(hero.quality_level) is not { } step || step.quality == hero.quality,
                hero, nameof(hero.quality_level), "a step of another colour");
        });
    }

    static void CheckLevels(Inspection look)
    {
        int talents = 0;
        cat_lvup? before = null;
        look.Each<cat_lvup>(row =>
        {
            // The badge for a possible step tests all costs, so those of the other kinds have to be 0.
            look.Must(row.type == HeroSteps.Experience || row.exp_number == 0, row, nameof(row.exp_number), "only ordinary steps cost experience");
            look.Must(row.type == HeroSteps.Awakening || row.soul_number == 0, row, nameof(row.soul_number), "only awakenings cost souls");
            int currency = row.type == HeroSteps.Breakthrough ? 1 : 0;
            look.Must(row.item_consume.Length > currency && row.item_consume[currency][0] == Goods.Gold,
                row, nameof(row.item_consume), $"pair {currency + 1} is the gold");
            if (row.unlock_talent > 0)
                look.Must(row.unlock_talent == ++talents,
                    row, nameof(row.unlock_talent), $"talents come in their order, so this is number {talents}");
            look.Must(before is not { type: HeroSteps.Breakthrough } || row.unlock_talent + row.awake_skill > 0,
                row, nameof(row.unlock_talent), "a breakthrough leads here and has no skill to present");
            before = row;
        });
    }

    static void CheckBoard(Inspection look)
    {
        look.Each<cat_merge>(row => look.Must(row.id <= 7, row, "id", "seven stars are the most"));
        look.Each<cat_tofight>(row =>
        {
            bool last = row.id == look.All<cat_tofight>().Count;
            look.Must(last ? row.consume == -1 : row.consume > 0,
                row, nameof(row.consume), last ? "the last step is -1" : "a step costs coins");
            look.Must(row.id == 1 || row.tofight_num > look.Get<cat_tofight>(row.id - 1)!.tofight_num,
                row, nameof(row.tofight_num), "not more than before");
        });
        look.Each<cat_formation>(row => look.Must(row.condition_parameter.Length > 0, row, nameof(row.condition_parameter), "empty"));
    }
}
