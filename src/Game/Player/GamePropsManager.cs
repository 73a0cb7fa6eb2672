using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Item types, with the numbers of <see cref="ItemTypes"/>.</summary>
public enum PropsType
{
    props_1 = 1, props_2 = 2, props_3 = 3, props_4 = 4, props_5 = 5, props_6 = 6, props_11 = 11, props_12 = 12, props_13 = 13,
    props_91 = 91, props_92 = 92,
}

public enum PropsSubclass { props_1 = 1, props_2 = 2, props_3 = 3, props_4 = 4, props_13 = 13 }

public enum ConvertPropType { None = 0, ExpType = 1, SoulType = 2 }

/// <summary>How much of an item the player owns.</summary>
public sealed class PropsInfo
{
    public int id;
    public PropsType type;
    public PropsSubclass subclass;
    public int count;
}

/// <summary>The counts of the player's items, kept up to date by the bag.</summary>
public sealed class GamePropsManager : Singleton<GamePropsManager>
{
    readonly Dictionary<int, PropsInfo> _propsInfoDic = [];

    public PropsInfo? GetProps(int id) => _propsInfoDic.GetValueOrDefault(id);

    public List<PropsInfo> GetAllProps(PropsType type, PropsSubclass subclass) =>
        [.. _propsInfoDic.Values.Where(props => props.type == type && props.subclass == subclass && props.count > 0)];

    public void AddNewProps(int id, PropsType type, int count, PropsSubclass subclass)
    {
        if (_propsInfoDic.TryGetValue(id, out var known)) known.count = count;
        else _propsInfoDic[id] = new PropsInfo { id = id, type = type, subclass = subclass, count = count };
    }

    /// <summary>Adds a signed change. Returns whether the item was known.</summary>
    public bool AddPropsCount(int id, int delta)
    {
        if (!_propsInfoDic.TryGetValue(id, out var known))
        {
            var row = item.Get(id);
            AddNewProps(id, (PropsType)(row?.type ?? 0), delta, (PropsSubclass)(row?.subclass ?? 0));
            return false;
        }
        known.count += delta;
        if (delta < 0 && known.count == 0) EventName.PropChangeZero.Raise();
        return true;
    }

    /// <summary>Takes items away, if there are enough.</summary>
    public bool CostProps(int id, int count)
    {
        if (!_propsInfoDic.TryGetValue(id, out var known) || known.count < count)
        {
            Stage.Current.Log.Info(known == null ? "===道具不存在==" : "===道具不足==");
            return false;
        }
        known.count -= count;
        return true;
    }

    public item? GetIitemConfig(int id) => item.Get(id);

    public bool UseProps(int id) => item.Get(id) is { } row && GamePropsLogic.UseProps(row);

    /// <summary>Turns items into a hero's souls or experience: as many as wanted, or all there are.</summary>
    /// <param name="forLevel">Whether souls are for a level rather than a quality.</param>
    public void ExchangeProp(int heroId, int itemId, int wanted, ConvertPropType type, bool forLevel = false)
    {
        if (GetProps(itemId) is not { } props) return;
        int count = Math.Min(props.count, wanted);
        if (count <= 0) return;
        if (type == ConvertPropType.SoulType) PlayerManager.instance.playerNet.SendHeroSoul(heroId, count, forLevel);
        else if (type == ConvertPropType.ExpType) PlayerManager.instance.playerNet.SendHeroExp(heroId, count);
    }

    public override void Dispose() => _propsInfoDic.Clear();
}

/// <summary>What items do inside a level.</summary>
public static class GamePropsLogic
{
    const int InsideLevels = 1, AddRandomCatLvl = 53;

    static readonly Dictionary<int, Event<int>> Effects = new()
    {
        [51] = EventName.AddCatMoneny, [52] = EventName.AddCatUpLvl, [AddRandomCatLvl] = EventName.AddRandomCatUpLvl,
        [54] = EventName.AddLevelLifeCount, [55] = EventName.AddCatLimitCount, [56] = EventName.CallCatLvlUseNum,
    };

    /// <summary>Applies an item's effect in the level; false if it has none here.</summary>
    public static bool UseProps(item row)
    {
        if (row.use_occasions != InsideLevels || !GameHelp.CheckInLevel() || !Effects.TryGetValue(row.use_effect, out var effect))
            return false;
        effect.Raise(row.use_effect == AddRandomCatLvl ? row.id : row.effect_parameter.At(0, 0));
        return true;
    }
}
