using Starstack.Drive;
using Starstack.Game;
using Starstack.Server;
using Starstack.Tables;

namespace Starstack.Bench.Days;

/// <summary>What a player has, as the server keeps it, and the way to ask for more: the requests that screens send.</summary>
sealed class Account(Driver driver)
{
    const double Frame = 1 / 60.0;

    Player Stored => driver.GameServer!.Player(PlayerManager.instance.SelfPlayer.roleId);

    public TableSet Tables => Stored.World.Tables;
    public long Now => Stored.World.Calendar.Now;
    public int TeamLevel => Get<Role>().lv;

    public T Get<T>() where T : Feature => Stored.Get<T>();
    public int Owned(int item) => Stored.Owned(item);
    public bool Has(IEnumerable<itemInfo> price) => price.All(part => Owned(part.id) >= part.num);
    public bool IsOpen(int part) => Get<Functions>().IsOpen(part);
    public long Power(IEnumerable<int> heroes) =>
        new HeroOwner(Stored) is var owner ? heroes.Sum(hero => (long)HeroAttributes.Power(owner, hero)) : 0;

    /// <summary>Sends a request, and waits until all is answered.</summary>
    public void Ask(Action<GameNetLogic> request)
    {
        request(Net);
        do driver.Run(Frame);
        while (GameNetWork.instance.Unanswered > 0);
    }

    public string Name(int item) =>
        Tables.Get<item>(item) is { } row && Tables.Get<language>(row.name_langId) is { } name ? name.english : $"{item}";

    /// <summary>How much of an item the idle chest brings in an hour.</summary>
    public int HourlyIncome(int item) =>
        60 * (Tables.Get<level>(Get<Campaign>().highest)?.afk_base_reward.Items().FirstOrDefault(pay => pay.id == item)?.num ?? 1);
}
