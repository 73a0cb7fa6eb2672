using Starstack.Tables;

namespace Starstack.Server;

/// <summary>The player's name, picture, team level, currencies and stamina.</summary>
sealed class Role : Feature
{
    const int StaminaOfLevel = 402; // a row of sundry

    /// <summary>What the protocol calls the currencies. Stone isn't one: the game counts it in the bag.</summary>
    static readonly Dictionary<int, string> currencies = new()
    {
        [Goods.Diamonds] = "diamond", [Goods.Gold] = "gold", [Goods.Wood] = "wood", [Goods.Iron] = "iron",
        [Goods.Stamina] = "stamina", [Goods.TeamExperience] = "exp",
    };

    public string name = "";
    public int head;
    public List<int> heads = [];
    public int lv = 1;

    /// <summary>Whether the player is banned: the game doesn't let them in, and says so.</summary>
    public bool banned;

    /// <summary>Levels that the game still has to report.</summary>
    public int unreported;

    /// <summary>Currencies by their items, including experience and stamina.</summary>
    public Dictionary<int, int> purse = [];

    /// <summary>When the current restore period began.</summary>
    public long staminaSince;

    /// <summary>Purchases of stamina today, by their row.</summary>
    public Dictionary<int, int> staminaBought = [];

    int Period => Tables.Number(SundryRows.StaminaPeriod);
    int StaminaLimit => Tables.Get<team_lvup>(lv)?.stamina_toplimit ?? 0;

    protected override void Begin()
    {
        purse[Goods.Stamina] = StaminaLimit;
        staminaSince = Now;
    }

    protected override void NewDay() => staminaBought = [];

    public override void PushState() => Push(Protocol.Role.proto_roleInfo, Info());

    [Handles(Protocol.Role.proto_mod, Protocol.Role.proto_roleInfo)]
    NetRoleBaseInfo Info()
    {
        Restore();
        return new()
        {
            name = name, head_id = head, head_id_list = heads, lv = lv, exp = InPurse(Goods.TeamExperience),
            diamond = InPurse(Goods.Diamonds), gold = InPurse(Goods.Gold), stone = Player.Owned(Goods.Stone), wood = InPurse(Goods.Wood),
            iron = InPurse(Goods.Iron),
            stamina = InPurse(Goods.Stamina), start_restore_stamina_timestamp = (int)staminaSince,
            // the game adds these to the daily limits
            stamina_buy_times_map = [.. staminaBought.Select(bought => new iikv(-bought.Value, bought.Key))],
        };
    }

    /// <summary>Accepts the report of a new level. The game raises the level by itself when it gets new experience.</summary>
    [Handles(Protocol.Role.proto_mod, Protocol.Role.proto_roleLvUp)]
    void LevelUp()
    {
        Refuse.Unless(unreported > 0, Refusal.NotPossible);
        unreported--;
    }

    /// <summary>
    /// Raises the level by the game's own rule, so that both keep in step, however fast experience comes.
    /// </summary>
    void ApplyExperience()
    {
        while (Tables.Get<team_lvup>(lv) is { } step && InPurse(Goods.TeamExperience) >= step.exp && Tables.Get<team_lvup>(lv + 1) != null)
        {
            purse[Goods.TeamExperience] -= step.exp;
            lv++;
            unreported++;
            Player.Give([new(Goods.Stamina, Tables.Number(StaminaOfLevel))], SourceType.TeamLevel);
        }
    }

    [Handles(Protocol.Role.proto_mod, Protocol.Role.proto_refresh_stamina)]
    void RefreshStamina()
    {
        int before = InPurse(Goods.Stamina);
        Restore();
        PushCurrencies(Goods.Stamina);
        // No point yet, since the clock was set back: this tells the game when the period began.
        if (InPurse(Goods.Stamina) == before) PushState();
    }

    [Handles(Protocol.Role.proto_mod, Protocol.Role.proto_role_buy_stamina)]
    void BuyStamina(NetHeroBuyStamin ask)
    {
        var offer = Tables.Get<stamina>(ask.shop_id).OrUnknown();
        int bought = staminaBought.GetValueOrDefault(ask.shop_id);
        Refuse.Unless(bought < offer.daily_times, Refusal.UsedUp);
        staminaBought[ask.shop_id] = bought + 1;
        Player.Pay(Goods.Of(offer.cost), SourceType.Stamina);
        Player.Give(Goods.Of(offer.goods), SourceType.Stamina);
    }

    [Handles(Protocol.Role.proto_mod, Protocol.Role.proto_role_change_head)]
    void ChangeHead(RoleHead ask)
    {
        Refuse.Unless(heads.Contains(ask.head_id), Refusal.Unknown);
        head = ask.head_id;
    }

    [Handles(Protocol.Role.proto_mod, Protocol.Role.proto_role_change_name)]
    void ChangeName(RoleInitName ask)
    {
        var wanted = ask.name?.Trim() ?? "";
        Refuse.Unless(PlayerNames.ObstacleIn(wanted, Tables.All<sensitive_words>()) == null, Refusal.NotPossible);
        // Keeping the name is free.
        if (wanted == name) return;
        Player.Pay(Tables.Goods(SundryRows.NamePrice), SourceType.Rename);
        name = wanted;
    }

    /// <summary>Sets the first name: the game's proposal, made unique by the player's number.</summary>
    [Handles(Protocol.Role.proto_mod, Protocol.Role.proto_role_init_name)]
    RoleInitName FirstName(RoleInitNamePrefix ask)
    {
        Refuse.Unless(name == "" && ask.name_prefix is { Length: > 0 and <= 32 }
            && PlayerNames.IsDecent(ask.name_prefix, Tables.All<sensitive_words>()), Refusal.NotPossible);
        name = ask.name_prefix + Player.Id;
        return new(name);
    }

    /// <summary>Adds a picture that the player may use from now on.</summary>
    public void AddHead(int id)
    {
        if (Tables.Get<profile_photo>(id) == null || heads.Contains(id)) return;
        heads.Add(id);
        if (head == 0) head = id;
        Push(Protocol.Role.proto_role_new_head_id, new ChangeICon { head_id = id });
    }

    public override bool Keeps(item goods) =>
        currencies.ContainsKey(goods.id) || goods.type != ItemTypes.Hero && Tables.Get<profile_photo>(goods.id) != null;

    public override int Owned(int id)
    {
        Restore();
        return currencies.ContainsKey(id) ? InPurse(id) : heads.Contains(id) ? 1 : 0;
    }

    public override void Change(List<itemInfo> goods, int source)
    {
        Restore();
        foreach (var entry in goods)
            if (currencies.ContainsKey(entry.id)) purse[entry.id] = Goods.Capped(Math.Max(0, (long)InPurse(entry.id) + entry.num));
            else AddHead(entry.id);
        PushCurrencies([.. goods.Select(entry => entry.id).Where(currencies.ContainsKey)]);
        ApplyExperience();
    }

    /// <summary>Adds the stamina of all periods that have ended. While it is full, no period runs.</summary>
    void Restore()
    {
        staminaSince = CountFrom(staminaSince);
        int missing = StaminaLimit - InPurse(Goods.Stamina);
        long periods = (Now - staminaSince) / Period;
        if (missing <= 0) staminaSince = Now;
        else if (periods > 0)
        {
            purse[Goods.Stamina] += (int)Math.Min(missing, periods);
            staminaSince += periods * Period;
        }
    }

    int InPurse(int currency) => purse.GetValueOrDefault(currency);

    void PushCurrencies(params int[] changed)
    {
        if (changed.Length > 0)
            Push(Protocol.Role.proto_roleInfoUpdate, new NetRoleUpdateInfo
            {
                update_list = [.. changed.Select(id => new sikv { key = currencies[id], value = InPurse(id) })],
            });
    }

    void Push(int operation, object data) => Player.Push(Protocol.Role.proto_mod, operation, data);
}
