namespace Starstack.Tables;

/// <summary>Items, gear, artifacts, draws and shops.</summary>
static class EconomyRules
{
    static readonly int[] Types =
    [
        ItemTypes.Currency, ItemTypes.Thing, ItemTypes.Portrait, ItemTypes.Gear, ItemTypes.Hero, ItemTypes.Experience, ItemTypes.Soul,
        ItemTypes.FightGear, ItemTypes.FightThing,
    ];

    public static void Check(Inspection look)
    {
        look.Each<item>(row => CheckItem(look, row));
        look.Each<bag_paging>(row =>
        {
            look.Must(look.All<bag_paging>().First(page => page.sort == row.sort) == row,
                row, nameof(row.sort), "another tab has this place");
            look.Must(row.sort_options.Length <= 3, row, nameof(row.sort_options), "must have at most 3 entries");
        });
        CheckGear(look);
        CheckArtifacts(look);
        CheckDraws(look);
        CheckShops(look);
    }

    static void CheckItem(Inspection look, item row)
    {
        look.Must(Types.Contains(row.type), row, nameof(row.type), $"there is no item type {row.type}");
        look.Must(row.use_effect is 0 or 3 or (>= 51 and <= 56) or 61, row, nameof(row.use_effect), $"there is no effect {row.use_effect}");
        look.Must(row.use_effect == 0 || row.effect_parameter.Length > 0, row, nameof(row.effect_parameter),
            "must not be empty, since use_effect needs it");
        look.Must(row.use_effect != 52 || row.conditon_parameter.Length == 2,
            row, nameof(row.conditon_parameter), "must be [lowest, highest star] of the cats it can raise");
        look.Must(row.decomposition_type == 0 || row.type == ItemTypes.Hero || row.decomposition_obtain.Length > 0,
            row, nameof(row.decomposition_obtain), "must not be empty, since the item can be taken apart");
        look.Must(row.synthetize_type == 0 || row.synthetize_num > 0 && row.synthetize_get.Length > 0,
            row, nameof(row.synthetize_num), "must be above 0, and synthetize_get must say what the pieces make");
        look.Must(row.type != ItemTypes.Soul || row.convert_id > 0, row, nameof(row.convert_id), "must be the hero whose soul it is");
        if (row.type == ItemTypes.Gear) look.Follow(row, Link.To<equipment>("type", row.id));
        if (row.type == ItemTypes.Hero) look.Follow(row, Link.To<cat>("type", row.id));
        if (row.type == ItemTypes.FightGear) look.Follow(row, Link.To<equip>("type", row.id));
    }

    static void CheckGear(Inspection look)
    {
        look.Each<equipment>(row =>
        {
            look.Must(look.Get<item>(row.id) is not { } item || item.subclass == row.group,
                row, nameof(row.group), "must be the subclass of its item");
            // Players know the best pieces by their stars.
            bool best = row.level > 3 && look.Get<item>(row.id) is { quality: 6 };
            look.Must(best == (look.Get<equipment_synthesis>(row.id) == null) && (best || row.level <= 3),
                row, nameof(row.level),
                "must be 4 for red gear that can't be merged; other gear has at most 3 and needs a row in equipment_synthesis");
            look.Must(row.strengthen_add.Length == row.attribute_foun.Length,
                row, nameof(row.strengthen_add), "needs a number for each attribute");
            foreach (var gain in row.attribute_foun) CheckGain(look, row, gain[0], row.format);
            for (int level = 1; level <= row.strengthen_level_high; level++) look.Follow(row,
                Link.To<equipment_strengthen>(nameof(row.strengthen_level_high), EquipmentPieces.Row(row.group, level)));
        });
        look.Each<equipment_strengthen>(row => look.Must(row.id == EquipmentPieces.Row(row.group, row.level),
            row, "id", $"must be {EquipmentPieces.Row(row.group, row.level)}, from group and level"));
        look.Each<equipment_synthesis>(row =>
        {
            look.Follow(row, Link.To<equipment>("id", row.id));
            look.Must(look.Get<equipment>(row.id) is not { } gear
                || gear.level_need_exp > 0 && look.Get<equipment>(row.equip_finish)?.group == gear.group,
                row, nameof(row.equip_finish), $"must be gear of the same slot, and equipment {row.id} needs a level_need_exp above 0");
            look.Must(look.Get<sundry>(372) is not { } rates || rates.parameter_3.Any(rate => rate.At(1) == row.item_consume_2.At(0, 0)),
                row, nameof(row.item_consume_2), "must be an item that sundry 372 lists as experience");
        });
        look.Each<equipment_skill>(row =>
        {
            if (row is { type: 1, skill: [var attribute, ..] }) CheckGain(look, row, attribute, row.format);
        });
        if (look.All<equipment_skill>().Count == 0) return;
        foreach (var gear in look.All<equipment>().DistinctBy(gear => gear.group))
            for (int colour = 2; colour <= 6; colour++)
                look.Must(look.All<equipment_skill>().Any(line => line.group == gear.group && line.quality == colour),
                    gear, nameof(gear.group), $"no equipment_skill for colour {colour} of this slot");
    }

    /// <summary>
    /// Checks a gain's format. Attack, magic, health and speed grow by numbers and by fractions, all others only by their own
    /// format.
    /// </summary>
    public static void CheckGain(Inspection look, ITable row, int attribute, int format, string column = "format") =>
        look.Must((AttributesType)attribute is AttributesType.atk or AttributesType.ap or AttributesType.atkSpeed or AttributesType.maxHp
            || look.Get<attribute_type>(attribute) is not { } kind || kind.format == format, row, column,
            $"must be the same as in attribute_type {attribute}");

    static void CheckArtifacts(Inspection look)
    {
        look.NoGaps<artifact_strengthen>();
        look.Each<artifact>(row =>
        {
            if (look.Get<item>(row.id) is { } item)
            {
                look.Must(item.subclass > 0, row, "id", "its item needs a subclass above 0, the kind of artifact");
                look.Follow(row, Link.To<artifact_wash>("id", item.quality));
            }
            if (row.quality_highest == 0) look.Follow(row, Link.To<artifact_synthesis>("id", row.id));
            CheckGain(look, row, row.attribute_foun[0], row.format);
        });
        look.Each<artifact_wash>(row =>
        {
            look.Must(row.attribute_range.Distinct().Count() >= row.attribute_number, row, nameof(row.attribute_range),
                "must have at least attribute_number different attributes");
            foreach (int attribute in row.attribute_range) CheckGain(look, row, attribute, (int)FormatType.ratio);
        });
        look.Each<artifact_bonds>(row =>
        {
            look.Must(look.All<artifact>().All(artifact => artifact.format == row.format), row, nameof(row.format),
                "must be the same as in artifact");
            CheckGain(look, row, row.bonds_attribute[0], row.format);
        });
        look.Each<artifact_production>(row =>
        {
            look.Must(row.material_main[1] == 1, row, nameof(row.material_main), "must have a count of 1");
            look.Must(row.material_auxiliary[0] == row.material_main[0] && row.material_auxiliary[1] == 2, row,
                nameof(row.material_auxiliary), "must be 2 of the item in material_main");
        });
        look.Each<item>(row => look.Must(row is not { type: ItemTypes.Thing, subclass: 13 }
            || ArtifactPieces.Recipe(look.All<artifact_production>(), row.id) != null,
            row, nameof(row.subclass), "must not be 13 (material for artifacts), since no artifact_production uses the item"));
    }

    static void CheckDraws(Inspection look)
    {
        look.Each<drop_content>(row => look.CanDraw(row, nameof(row.content), row.content.Select(entry => entry[2])));
        var groups = look.All<recruit_reward>().Where(reward => reward.weight > 0).Select(reward => reward.reward_group).ToHashSet();
        foreach (var doors in look.All<recruit_type>().Where(row => row.type_group > 0).GroupBy(row => row.type_group))
            look.Fit(doors, most: 3);
        look.Each<recruit_type>(row =>
        {
            look.Must(row.probability_show.Length == 3, row, nameof(row.probability_show), "must have 3 entries");
            look.Must(row.probability_show.All(rate => row.GroupDrawnAt(rate[1]) != 0), row, nameof(row.probability_show),
                "shows a chance that no group in reward_group_weight has");
            Drawable(nameof(row.reward_group_weight), row.reward_group_weight);
            Drawable(nameof(row.guarantee_content), row.guarantee_content);
            look.Must(row.guarantee_times == 0 || row.guarantee_content.Length > 0, row, nameof(row.guarantee_content),
                "must not be empty if guarantee_times is above 0");
            if (row.id == 11)
                look.Must(look.Get<cat>(look.Get<recruit_reward>(row.times_drop.At(0, 1))?.reward[0] ?? 0) != null,
                    row, nameof(row.times_drop), "the first entry must bring a hero: the tutorial needs one");

            void Drawable(string column, int[][] pairs)
            {
                if (pairs.Length > 0) look.CanDraw(row, column, pairs.Select(pair => pair[1]));
                foreach (var pair in pairs) look.Must(groups.Contains(pair[0]), row, column, $"no recruit_reward is in group {pair[0]}");
            }
        });
    }

    static void CheckShops(Inspection look)
    {
        look.Fit(look.All<shop_type>().Where(row => row is { module: ShopOffers.TabOfShop, hide: 0 }), most: 4);
        look.Each<shop_type>(row =>
            look.Must(row.paid_times == 0 || row.cost is [_, > 0], row, nameof(row.cost), "must have a price if paid_times is above 0"));
        look.Each<stamina>(row => look.Must(row.id != MoreFor.Diamonds || row.cost.Items().Any(price => price.num > 0), row,
            nameof(row.cost), "must have a price, since this row sells stamina for diamonds"));
        look.Each<shop_goods>(row =>
            look.Must(ShopOffers.Price(row).num > 0, row, nameof(row.price), "must be above 0 after the discount"));
        look.Each<recharge_price>(row => look.Must(row.price_cn % 100 + row.price_tw % 100 + row.price_en % 100 == 0,
            row, "id", "all its prices must end in 00, since players see only whole units"));
        look.Each<privilege_card>(row =>
        {
            look.Must(row.effect_des_id is [{ Length: 3 or 4 }], row, nameof(row.effect_des_id), "must be one list of 3 or 4 texts");
            look.Must(look.Get<recharge_goods>(row.id) is not { discount: 0 },
                row, "id", "its row in recharge_goods needs a discount above 0 (10000 is the full price)");
        });
        look.NoGaps<new_gift>();
        look.Fit(look.All<new_gift>(), most: 3);
        if (look.All<new_gift>() is [var pack, ..] days)
            look.Must(days.Any(day => day.reward.Items().Any(gift => look.Get<cat>(gift.id) != null)),
            pack, nameof(pack.reward), "at least one day must bring a hero, for the cover");
        int gift = look.All<thousand_draw>().FirstOrDefault()?.reward[0][0] ?? 0, before = 0;
        look.Each<thousand_draw>(row =>
        {
            look.Must(row.id > before, row, "id", "must be above the id of the row before");
            look.Must(row.reward[0][0] == gift, row, nameof(row.reward), $"must be item {gift}, as in the first row");
            before = row.id;
        });
    }
}
