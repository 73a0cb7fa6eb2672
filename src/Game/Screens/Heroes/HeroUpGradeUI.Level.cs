using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The first page: attributes, and the next level with its price.</summary>
public sealed partial class HeroUpGradeUI
{
    // What the large button says
    const int RaiseLevel = 3011, BreakThrough = 3012, Awaken = 3013, RaiseQuality = 3014;

    /// <summary>What a level raises, with its text, in the order of the messages.</summary>
    static readonly (AttributesType Attribute, int Text, string Row)[] Rising =
        [(AttributesType.ap, 1602, "ap"), (AttributesType.atk, 1601, "attack"), (AttributesType.maxHp, 1605, "hp")];

    /// <summary>Where messages about risen values start: to the right of these, over the values that no level changes.</summary>
    static readonly Vector2 BesideValues = new(231, -315);

    void ShowLevelPage(bool counts)
    {
        var (strength, shown) = (AttributeManager.Of(hero.id), Shown);
        bool isTop = shown.lv >= cat_lvup.All.Count;
        var step = cat_lvup.Get(shown.lv) ?? new();
        var (first, owned) = MainPrice(shown, step);
        // Gains show only when the main price is affordable.
        bool rises = HasLevels && owned >= first.num;
        foreach (var (attribute, _, row) in Rising)
        {
            int now = strength.At(shown.lv, shown.quality, attribute),
                next = isTop ? now : strength.At(shown.lv + 1, shown.quality, attribute);
            Find<HeroAttributeItem>("levelPage/attributeBg/" + row).UpdateUI(now, rises ? next - now : 0, counts);
        }
        Find<HeroAttributeItem>("levelPage/attributeBg/attackSpeed")
            .UpdateUI($"{strength.At(shown.lv, shown.quality, AttributesType.atkSpeed)}%");
        Find<HeroAttributeItem>("levelPage/attributeBg/waliSpeed").UpdateUI($"{hero.speed}");
        Find<HeroAttributeItem>("levelPage/attributeBg/range").UpdateUI(hero.normal_atk_range);
        ShowSkills(shown);

        int limit = HeroSteps.Limit(TableSet.Current, GameHelp.GetTeamLevel());
        bool waits = HasLevels && !isTop && shown.lv >= limit, pays = HasLevels && !isTop && !waits;
        SetActive("levelPage/diamondBg", pays);
        SetActive("levelPage/coinBg", pays);
        var (text, colour) = step.type switch
        {
            _ when isTop => (HeroSteps.TopLevel, "green"),
            HeroSteps.Awakening => (Awaken, "blue"),
            HeroSteps.Breakthrough => (BreakThrough, "orange"),
            _ => (RaiseLevel, "green"),
        };
        ShowButton(text, colour, waits ? Text(HeroSteps.TeamTooLow, limit - GameHelp.GetTeamLevel()) : null, isTop);
        if (!pays) return;
        ShowPrice("levelPage/diamondBg", first, owned);
        var money = step.item_consume.Items().Last();
        ShowPrice("levelPage/coinBg", money, budget.Owned(money.id));
    }

    /// <summary>
    /// What a step costs besides money, and how much of that there is. Universal souls count if the hero's own are too few.
    /// </summary>
    (itemInfo Price, int Owned) MainPrice(NetHeroBaseInfo own, cat_lvup step)
    {
        switch (step.type)
        {
            case HeroSteps.Awakening:
                int souls = budget.Owned(hero.soul_item);
                return (new(hero.soul_item, step.soul_number),
                    souls < step.soul_number ? Goods.Capped((long)souls + budget.Owned(Goods.UniversalSoul)) : souls);
            case HeroSteps.Breakthrough:
                var stones = step.item_consume.Items().First();
                return (stones, budget.Owned(stones.id));
            default:
                // Experience from fights is already paid. The rest comes from what the purse shows.
                return (new(Goods.HeroExperience, Math.Max(0, step.exp_number - own.exp)), budget.Owned(Goods.HeroExperience));
        }
    }

    void ShowPrice(string path, itemInfo price, int owned)
    {
        SetIcon(path + "/across/icon", price.id);
        SetText(path + "/across/text", Inks.OwnedOf(owned, price.num));
    }

    /// <summary>
    /// Raises the level at once: the server follows by the same rules. Experience or souls that the hero lacks are first made
    /// from items, and the level is requested once that is answered.
    /// </summary>
    void LevelUp(NetHeroBaseInfo own)
    {
        if (HeroSteps.ObstacleToNextLevel(TableSet.Current, own, GameHelp.GetTeamLevel(), budget.Owned) is { } obstacle)
        {
            GameHelp.Explain(obstacle);
            return;
        }
        var step = cat_lvup.Get(own.lv)!;
        var before = Values;
        var net = PlayerManager.instance.playerNet;
        int experience = Math.Max(0, step.exp_number - own.exp), souls = Math.Max(0, step.soul_number - budget.Owned(hero.soul_item));
        if (experience > 0) net.SendHeroExp(hero.id, experience);
        else if (souls > 0) net.SendHeroSoul(hero.id, souls, forLevel: true);
        else net.SendHeroLvUp(hero.id);
        budget.Spend([.. step.item_consume.Items(), new(Goods.HeroExperience, experience), new(Goods.UniversalSoul, souls),
            new(hero.soul_item, step.soul_number - souls)]);
        Player.UpdateHeroExp(hero.id, experience - step.exp_number);
        Player.UpdateHeroLevel(hero.id, 1);

        Refresh(counts: true);
        Cheer();
        EventName.completeGuide.Raise(LessonAct.RaiseHero);
        if (step.type is HeroSteps.Breakthrough or HeroSteps.Awakening)
        {
            GameHelp.HideChangeTips();
            var kind = step.type == HeroSteps.Awakening ? HeroUpGradePanelType.Awaken : HeroUpGradePanelType.Surmount;
            GameUIManager.Open(UIModule.BreakThroughAndAwakeTip, new BreakThroughAndAwakeTip.OpenData(hero.id, kind, ByLevel: true));
            return;
        }
        ShowRise(before);
        Town.OpenFireText();
    }

    /// <summary>The attributes that rise, as they are now.</summary>
    int[] Values
    {
        get
        {
            var (strength, shown) = (AttributeManager.Of(hero.id), Shown);
            return [.. Rising.Select(value => strength.At(shown.lv, shown.quality, value.Attribute))];
        }
    }

    /// <summary>Shows all of these values before and now, changed or not.</summary>
    void ShowRise(int[] before)
    {
        var now = Values;
        var tips = Rising.SelectMany((value, i) => (string[])[Text(value.Text), before[i].ToFormattedString(), now[i].ToFormattedString()]);
        GameHelp.ShowTip([.. tips], Rising.Length, BesideValues);
    }

    /// <summary>Makes the hero cheer and its level pop.</summary>
    void Cheer()
    {
        figure.Skeleton.PlayOneShot("run");
        var level = FindGo("topHero/playerBg/levelText");
        level.KillTweens();
        level.LocalScale = new Vector3(1.5f);
        level.ScaleTo(1, 0.3).Ease(Ease.OutBack);
        GameSound.PlaySound(SoundIds.Grown);
    }
}
