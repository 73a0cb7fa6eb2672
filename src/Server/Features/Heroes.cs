using Starstack.Tables;

namespace Starstack.Server;

/// <summary>The cats of a player and the line-ups that they fight in.</summary>
sealed class Heroes : Feature
{
    const int OpenByLevel = 3; // line-ups that open with the team level; the others are bought

    public List<NetHeroBaseInfo> owned = [];

    /// <summary>The heroes of each line-up by place, 0 for an empty one.</summary>
    public List<int[]> lineUps = [.. Enumerable.Range(0, LineUps.Count).Select(_ => new int[LineUps.Places])];

    /// <summary>Line-ups that were bought.</summary>
    public List<int> bought = [];

    protected override void Begin()
    {
        foreach (int id in Tables.Get<sundry>(SundryRows.FirstHeroes)!.parameter) Join(id);
    }

    [Handles(Protocol.Hero.proto_mod, Protocol.Hero.proto_heroInfo)]
    NetHeroListInfo Info() => new()
    {
        hero_base_obj_list = owned,
        hero_queue_list =
            [.. Enumerable.Range(1, LineUps.Count).Where(queue => queue <= OpenByLevel || bought.Contains(queue)).Select(LineUp)],
    };

    [Handles(Protocol.Hero.proto_mod, Protocol.Hero.proto_hero_lv_up)]
    void LevelUp(Hero_lv_up ask)
    {
        var hero = Find(ask.hero_id);
        var step = Tables.Get<cat_lvup>(hero.lv).OrUnknown();
        RefuseUnlessOpen(Openings.HeroLevels);
        Refuse.For(HeroSteps.ObstacleToNextLevel(Tables, hero, Player.Get<Role>().lv, Player.Owned));
        Refuse.Unless(hero.exp >= step.exp_number, Refusal.NotEnough);
        Player.Pay(HeroPrices.Level(Tables.Get<cat>(hero.id)!, step), SourceType.HeroLevel);
        hero.exp -= step.exp_number;
        hero.lv++;
        PushHero(hero);
        Player.Get<Tasks>().Reach(TaskEvent.HeroLevel, hero.lv);
        Player.Get<Tasks>().Count(TaskEvent.HeroesLevelledUp);
    }

    [Handles(Protocol.Hero.proto_mod, Protocol.Hero.proto_hero_quality_up)]
    void QualityUp(Hero_quality_up ask)
    {
        var hero = Find(ask.hero_id);
        var step = Tables.Get<cat_qualup>(hero.quality).OrUnknown();
        RefuseUnlessOpen(Openings.HeroQualities);
        Refuse.For(HeroSteps.ObstacleToNextQuality(Tables, hero, Player.Owned));
        var row = Tables.Get<cat>(hero.id)!;
        Player.Pay(HeroPrices.Quality(row, Tables.Get<cat_camp>(row.camp)!, step), SourceType.HeroQuality);
        hero.quality++;
        PushHero(hero);
        Player.Get<Tasks>().Count(TaskEvent.QualitiesRaised);
    }

    /// <summary>Turns universal souls into the hero's own.</summary>
    [Handles(Protocol.Hero.proto_mod, Protocol.Hero.proto_hero_convert_hero_soul)]
    void ExchangeSouls(HeroSoulConvert ask)
    {
        var hero = Find(ask.hero_id);
        Refuse.Unless(ask.soul_num > 0, Refusal.NotPossible);
        Player.Pay([new(Goods.UniversalSoul, ask.soul_num)], SourceType.HeroExchange);
        Player.Give([new(Tables.Get<cat>(hero.id)!.soul_item, ask.soul_num)], SourceType.HeroExchange);
    }

    [Handles(Protocol.Hero.proto_mod, Protocol.Hero.proto_hero_convert_hero_exp)]
    void ExchangeExperience(HeroExpConvert ask)
    {
        var hero = Find(ask.hero_id);
        Refuse.Unless(ask.exp_num > 0, Refusal.NotPossible);
        Player.Pay([new(Goods.HeroExperience, ask.exp_num)], SourceType.HeroExchange);
        Learn(hero, ask.exp_num);
    }

    /// <summary>Puts a hero in a place of a line-up, or empties it for hero 0. A hero that was elsewhere in the line-up moves.</summary>
    [Handles(Protocol.Hero.proto_mod, Protocol.Hero.proto_hero_up_queue)]
    void Place(NetHeroListInfo_Up_Queue ask)
    {
        var places = LineUpWith(ask.queue_id, ask.queue_pos);
        if (ask.hero_id != 0)
        {
            Find(ask.hero_id);
            places.AsSpan().Replace(ask.hero_id, 0);
        }
        places[ask.queue_pos - 1] = ask.hero_id;
        Refuse.For(LineUps.ObstacleIn(Tables, places));
    }

    [Handles(Protocol.Hero.proto_mod, Protocol.Hero.proto_hero_down_queue)]
    void Clear(NetHeroListInfo_Down_Queue ask) => LineUpWith(ask.queue_id, ask.queue_pos)[ask.queue_pos - 1] = 0;

    /// <summary>Sells a line-up. Those after the third are bought in order, as the game expects.</summary>
    [Handles(Protocol.Hero.proto_mod, Protocol.Hero.proto_s2c_hero_open_queue)]
    void OpenLineUp(NetHeroSendOpenQueue ask)
    {
        Refuse.Unless(!bought.Contains(ask.queue_id), Refusal.AlreadyTaken);
        Refuse.Unless(ask.queue_id == OpenByLevel + 1 + bought.Count && ask.queue_id <= LineUps.Count, Refusal.Locked);
        Refuse.For(Lock(ask.queue_id));
        Player.Pay([new(Goods.Diamonds, LineUps.Price(Row(ask.queue_id)))], SourceType.LineUp);
        bought.Add(ask.queue_id);
    }

    /// <summary>All attributes of a hero. Rates are in ten-thousandths.</summary>
    [Handles(Protocol.Hero.proto_mod, Protocol.Hero.proto_s2c_hero_get_attr_info)]
    HeroHetAttrInfo Attributes(HeroGetAttrInfoIds ask)
    {
        var strength = new HeroAttributes(new HeroOwner(Player), Find(ask.hero_id).id);
        return new()
        {
            power = Goods.Rounded(strength.CombatPower),
            attr_list = [.. Tables.All<attribute_type>().Select(row => new iikv(Whole(row), row.id))],
        };

        int Whole(attribute_type row) =>
            Goods.Rounded(strength[(AttributesType)row.id] * (row.format == (int)FormatType.ratio ? 10000.0 : 1));
    }

    /// <summary>Does nothing: the game works out powers by itself.</summary>
    [Handles(Protocol.Hero.proto_mod, Protocol.Hero.proto_s2c_hero_refresh_power)]
    void RefreshPower() { }

    public bool Has(int id) => owned.Any(hero => hero.id == id);

    /// <summary>Gives all heroes of a line-up experience from a fight.</summary>
    public void Learn(int queue, int experience)
    {
        if (queue is < 1 or > LineUps.Count || experience <= 0) return;
        foreach (int id in lineUps[queue - 1])
            if (id != 0) Learn(Find(id), experience);
    }

    /// <summary>For developers: changes every hero.</summary>
    public void RaiseAll(Action<NetHeroBaseInfo> raise)
    {
        foreach (var hero in owned)
        {
            raise(hero);
            PushHero(hero);
        }
    }

    public override void PushMissed() => Push(Protocol.Hero.proto_heroInfo, Info());

    public override bool Keeps(item goods) => goods.type == ItemTypes.Hero;

    public override int Owned(int id) => Has(id) ? 1 : 0;

    /// <summary>Replaces duplicate heroes with souls: a player has at most one of each.</summary>
    public List<itemInfo> SoulsForDoubles(List<itemInfo> goods, int source)
    {
        List<itemInfo> coming = [];
        foreach (var entry in goods)
        {
            int doubles = Tables.Get<item>(entry.id) is { type: ItemTypes.Hero } ? Math.Max(0, entry.num - (Has(entry.id) ? 0 : 1)) : 0;
            if (entry.num != doubles) coming.Add(new(entry.id, entry.num - doubles));
            if (doubles == 0) continue;
            itemInfo souls = new(Tables.Get<cat>(entry.id).OrUnknown().soul_item, Goods.Capped((long)HeroPrices.SoulsOfDouble * doubles));
            coming.Add(souls);
            Push(Protocol.Hero.proto_s2c_hero_repeat_hero,
                new NetRepeatHeroInfo { hero_id = entry.id, item_list = [souls], source = source });
        }
        return Goods.Merged(coming);
    }

    public override void Change(List<itemInfo> goods, int source)
    {
        foreach (var entry in goods)
        {
            Refuse.Unless(entry.num == 1 && !Has(entry.id) && Tables.Get<cat>(entry.id) != null, Refusal.NotPossible);
            Join(entry.id);
        }
    }

    void Join(int id)
    {
        var hero = new NetHeroBaseInfo { id = id, lv = 1, quality = Tables.Get<cat>(id).OrUnknown().quality_level };
        owned.Add(hero);
        PushHero(hero);
        Player.Get<Role>().AddHead(id);
        Player.Get<Tasks>().Reach(TaskEvent.HeroesOwned, owned.Count);
        Player.Get<Tasks>().Reach(TaskEvent.HeroLevel, hero.lv);
    }

    void Learn(NetHeroBaseInfo hero, int experience)
    {
        hero.exp = Goods.Capped((long)hero.exp + experience);
        PushHero(hero);
    }

    NetHeroBaseInfo Find(int id) => owned.FirstOrDefault(hero => hero.id == id).OrUnknown();

    int[] LineUpWith(int queue, int place)
    {
        Refuse.Unless(queue is >= 1 and <= LineUps.Count && place is >= 1 and <= LineUps.Places, Refusal.NotPossible);
        Refuse.Unless(bought.Contains(queue) || queue <= OpenByLevel && Lock(queue) == null, Refusal.Locked);
        return lineUps[queue - 1];
    }

    cat_formation Row(int queue) => Tables.Get<cat_formation>(queue).OrUnknown();

    Obstacle? Lock(int queue) => LineUps.ObstacleToOpening(Row(queue), Player.Get<Role>().lv);

    hero_queue_obj LineUp(int queue) => new()
    {
        queue_id = queue,
        hero_pos_list = IsToBeFilled(queue)
            ? [] : [.. lineUps[queue - 1].Select((hero, place) => new iikv(place + 1, hero)).Where(place => place.key != 0)],
    };

    /// <summary>
    /// Whether to report a newcomer's line-up as empty. The game fills it cat by cat, and can only start over with an empty one.
    /// </summary>
    bool IsToBeFilled(int queue) => queue == 1 && Player.Get<Campaign>().highest == 0 && lineUps[0].Contains(0);

    void PushHero(NetHeroBaseInfo hero) =>
        Push(Protocol.Hero.proto_s2c_hero_base_obj_update, new NetHeroBaseObjInfo { hero_id = hero.id, hero_base_obj = hero });

    void Push(int operation, object data) => Player.Push(Protocol.Hero.proto_mod, operation, data);
}
