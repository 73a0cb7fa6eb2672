using Xunit;

namespace Starstack.Tables.Tests;

/// <summary>Equipment and artifacts of heroes.</summary>
public sealed class GearRuleTests : Purse
{
    [Theory]
    [InlineData(1, 100, "100", "1.0%")]
    [InlineData(3, 140, "140", "1.4%")]
    [InlineData(31, 700, "700", "7.0%")]
    public void Levels_raise_the_value_of_a_piece(int level, int value, string number, string part)
    {
        Assert.Equal(value,
            EquipmentPieces.Value(new equipment { attribute_foun = [[5, 9], [1, 100]], strengthen_add = [1, 20] }, 1, level));
        Assert.Equal(value, ArtifactPieces.Value(new artifact { attribute_foun = [1, 100], strengthen_addition = [7, 20] }, level));
        Assert.Equal((number, part, ""), (Rates.Text(value, 1), Rates.Text(value, 2), Rates.Text(value, 3)));
    }

    [Fact]
    public void Halves_are_rounded_away_from_zero() =>
        Assert.Equal(["12.3%", "12.4%", "-12.4%"], new[] { 1234, 1235, -1235 }.Select(value => Rates.Text(value, 2)));

    [Theory]
    [InlineData(5, "", 1011, Gold)]
    [InlineData(5, "21002 50", 1011, Scroll)]
    [InlineData(5, "21002 50 51 2", 0, 0)]
    [InlineData(6, "21002 99 51 99", 3557, 0)]
    public void A_piece_is_strengthened_up_to_its_cap(int level, string goods, int text, int about)
    {
        Put(new equipment { id = 42, group = 2, strengthen_level_high = 6 });
        Put(new equipment_strengthen { id = 2005, paper_consume = [[Scroll, 2]], item_consume = [[Gold, 50]] },
            new equipment_strengthen { id = 2006 });
        Fill(goods);
        Assert.Equal((text, about), Told(EquipmentPieces.ObstacleToStrengthening(tables, new EquipmentObj { id = 42, lv = level }, Owned)));
    }

    /// <summary>The second level of a piece takes 2 scrolls, the third one 4.</summary>
    [Theory]
    [InlineData(30, 2, 3, 1, 9, 1011, 0)]
    [InlineData(30, 2, 3, 1, 10, 3572, 0)]
    [InlineData(50, 2, 0, 1, 10, 0, 0)]
    [InlineData(52, 2, 0, 1, 10, 0, 0)]
    [InlineData(35, 3, 0, 1, 10, 0, 1)]
    [InlineData(35, 3, 2, 1, 10, 0, 3)]
    [InlineData(50, 2, 0, 2, 10, 0, 4)]
    [InlineData(35, 3, 2, 3, 10, 0, 21)]
    public void Merging_takes_experience_and_gives_the_surplus_and_levels_back(int worth, int pieces, int scrolls, int level,
        int gold, int refusal, int back)
    {
        Put(new equipment { id = 42, level_need_exp = 100 }, new equipment { id = 43 }, new equipment { id = 44, self_exp = worth });
        Put(new equipment_synthesis { id = 42, item_consume = [[Gold, 10]], equip_finish = 43 });
        Put(new sundry { id = 371, parameter_3 = [[10, Scroll]] }, new sundry { id = 372, parameter_3 = [[10, Scroll]] });
        Put(new equipment_strengthen { id = 1, paper_consume = [[Scroll, 2]] },
            new equipment_strengthen { id = 2, paper_consume = [[Scroll, 4]] });
        int fed = EquipmentPieces.Experience(tables, Enumerable.Repeat(44, pieces), [new(Scroll, scrolls), new(Gold, 5)]);
        Assert.Equal(refusal, EquipmentPieces.ObstacleToMerging(tables, 42, fed, _ => gold)?.Text ?? 0);
        Assert.Equal(back, EquipmentPieces.Refund(tables, 42, fed, Enumerable.Repeat(new EquipmentObj { id = 44, lv = level }, pieces))
            .SingleOrDefault()?.num ?? 0);
        Assert.Equal(3571, EquipmentPieces.ObstacleToMerging(tables, 43, fed, _ => gold)?.Text);
    }

    /// <summary>
    /// The second level of a piece or an artifact takes 2 of its goods, the third one 4. Pieces give back all scrolls,
    /// artifacts half of what their levels cost and a fifth of their refining.
    /// </summary>
    [Theory]
    [InlineData(1, "51 7", "51 7 22013 20")]
    [InlineData(2, "51 9", "51 7 21002 1 22013 20")]
    [InlineData(3, "51 13", "51 7 21002 3 22013 20")]
    public void Taking_things_apart_returns_their_worth_and_part_of_what_was_spent(int level, string piece, string artifact)
    {
        Put(new item { id = 42, decomposition_obtain = [[Scroll, 7]] });
        Put(new equipment { id = 42, group = 2 });
        Put(new equipment_strengthen { id = 2001, paper_consume = [[Scroll, 2]] },
            new equipment_strengthen { id = 2002, paper_consume = [[Scroll, 4]] },
            new equipment_strengthen { id = 2003, paper_consume = [[Scroll, 6]] });
        Put(new artifact_strengthen { id = 1, item_consume = [[Gold, 2]] }, new artifact_strengthen { id = 2, item_consume = [[Gold, 4]] },
            new artifact_strengthen { id = 3, item_consume = [[Gold, 6]] });
        Put(new sundry { id = 233, parameter = [2000] }, new sundry { id = 234, parameter = [5000] });
        Assert.Equal((piece, artifact),
            (Told(Decomposition.Of(tables, new EquipmentObj { id = 42, lv = level })),
                Told(Decomposition.Of(tables, new ArtifactObj { id = 42, lv = level, wash_value = 100 }))));

        static string Told(List<itemInfo> goods) => string.Join(' ', goods.Select(entry => $"{entry.id} {entry.num}"));
    }

    [Theory]
    [InlineData(1, "", 1011, Gold)]
    [InlineData(1, "21002 10", 0, 0)]
    [InlineData(2, "21002 99", 3001, 0)]
    public void Artifact_levels_end_at_the_last_row(int level, string goods, int text, int about)
    {
        Put(new artifact_strengthen { id = 1, item_consume = [[Gold, 10]] },
            new artifact_strengthen { id = 2, item_consume = [[Gold, 10]] });
        Fill(goods);
        Assert.Equal((text, about), Told(ArtifactPieces.ObstacleToStrengthening(tables, level, Owned)));
    }

    /// <summary>New lines take 3 crystals. Each line that is kept costs 5 more, or 20 diamonds if there are too few crystals.</summary>
    [Theory]
    [InlineData(0, 0, "52 3")]
    [InlineData(1, 8, "52 3 52 5")]
    [InlineData(1, 7, "52 3 21001 20")]
    [InlineData(2, 12, "52 3 21001 40")]
    public void Lines_that_are_kept_cost_more(int kept, int crystals, string price)
    {
        Put(new item { id = 501, quality = 4 });
        Put(new artifact_wash { id = 3, item_consume = [[Crystal, 1]] }, new artifact_wash { id = 4, item_consume = [[Crystal, 3]] });
        Put(new sundry { id = 231, parameter_3 = [[Crystal, 5]] }, new sundry { id = 235, parameter_3 = [[Diamonds, 20]] });
        Fill($"{Crystal} {crystals}");
        var artifact = new ArtifactObj
        {
            id = 501,
            attr_obj_list = [.. Enumerable.Range(1, 3).Select(line => new ArtifactAttrObj { index = line, is_locked = line <= kept })],
        };
        Assert.Equal(price,
            string.Join(' ', ArtifactPieces.RefinePrice(tables, artifact, Owned).Select(entry => $"{entry.id} {entry.num}")));
        Assert.Equal(3, ArtifactPieces.LineRules(tables, 999)?.id);
    }

    [Theory]
    [InlineData("61 1", 3526, 3530)]
    [InlineData("61 1 62 2", 0, 3530)]
    [InlineData("61 2", 3526, 3530)]
    [InlineData("61 3", 3526, 0)]
    public void A_shard_needs_powder_or_two_others(string goods, int one, int three)
    {
        artifact_production[] recipes = [new() { id = 1, material_main = [60, 1] },
            new() { id = 2, material_main = [61, 1], material_auxiliary = [61, 2], powde = [62, 2] }];
        Fill(goods);
        var recipe = ArtifactPieces.Recipe(recipes, 61)!;
        Assert.Equal((one, three),
            (ArtifactPieces.ObstacleToMaking(recipe, three: false, Owned)?.Text ?? 0,
                ArtifactPieces.ObstacleToMaking(recipe, three: true, Owned)?.Text ?? 0));
    }

    [Theory]
    [InlineData(new[] { 501, 501 }, 10, 3524)]
    [InlineData(new[] { 501, 501, 502 }, 10, 3524)]
    [InlineData(new[] { 501, 501, 501 }, 9, 1011)]
    [InlineData(new[] { 501, 501, 501 }, 10, 0)]
    public void Three_equal_artifacts_make_a_better_one(int[] artifacts, int gold, int refusal)
    {
        Put(new artifact_synthesis { id = 501, item_consume = [[Gold, 10]] });
        Assert.Equal(refusal, ArtifactPieces.ObstacleToMerging(tables, artifacts, _ => gold)?.Text ?? 0);
    }

    [Theory]
    [InlineData(15, new int[0], "0 0 3003")]
    [InlineData(15, new[] { 502 }, "0 0 3003")]
    [InlineData(20, new[] { 502, 503 }, "3549 3549 3549")]
    public void Open_slots_take_one_artifact_of_each_kind(int teamLevel, int[] others, string refusals)
    {
        Put(new item { id = 501, subclass = 1 }, new item { id = 502, subclass = 2 }, new item { id = 503, subclass = 1 });
        var slots = new[] { 1, 10, 20 }.Select(level => new artifact_formation { condition_parameter = level });
        Assert.Equal(refusals,
            string.Join(' ', slots.Select(slot => ArtifactPieces.ObstacleToPlacing(tables, slot, 501, others, teamLevel)?.Text ?? 0)));
    }
}
