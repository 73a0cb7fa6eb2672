using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

/// <summary>The heroes of the real tables.</summary>
public sealed class HeroCastTests
{
    [Fact]
    public void Heroes_join_as_strong_as_their_cards_say()
    {
        using var game = new GameStage();
        ConfigManager.instance.OnInit();
        var cards = cat.All.ToDictionary(row => row.id, row => AttributeManager.GetHeroCombatPower(row.id));
        Player.SetHeroList(new NetHeroListInfo
        {
            hero_base_obj_list = [.. cat.All.Select(row => new NetHeroBaseInfo { id = row.id, lv = 1, quality = row.quality_level })],
        });
        Assert.All(cards, card => Assert.Equal(1, AttributeManager.GetHeroCombatPower(card.Key) / card.Value, 0.005f));
    }
}
