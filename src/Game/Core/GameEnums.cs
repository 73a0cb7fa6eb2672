namespace Starstack.Game;

public enum WorldState { Exit = -1, None = 0, Combine = 1, War = 2, MainCity = 3, Pause = 4 }

public enum RoundState { None = -1, Ready = 1, War = 2, Pause = 3 }

public enum WarType { None = 0, PVE = 1, PVP = 2 }

public enum MapType { main = 0, horizontal = 1 }

public enum NetType { Intranet = 0, Internet = 1, InternetDev = 2 }

public enum NetStatus { close = 0, Connecting = 1, Connected = 2 }

public enum langageType { None = -1, zh = 1, tw = 2, en = 3 }

public enum DeviceRegion { None = 0, MainlandChina = 1, Taiwan = 2, Other = 3 }

public enum LevelType { level = 1, dailyCopy = 2, tower = 3, expedition = 4, temple = 5, pvp = 6 }

public enum levelResult { None = 0, CatWin = 1, EnemyWin = 2, Relive = 3 }

/// <summary>Whether a try is at the current level or at the next one; in the game always at the current one.</summary>
public enum LevelStatus { curLvl = 0, NextLvl = 1 }

public enum CombineAreaType { None = 0, Combine = 1, Ready = 2, War = 3 }

public enum CampType { None = 0, Monster = 1, Player = 2, Enemy = 3 }

public enum ObjectType { none = 0, landTile = 1, enemy = 2, hero = 3, obstalce = 4, equip = 5 }

/// <summary>Where a unit looks when it attacks.</summary>
public enum AttackDir { None = 0, Down = 1, Up = 2, Left = 3, Right = 4 }

/// <summary>The kind of a hit or a gain.</summary>
public enum DamageType { physical = 1, magic = 2, buff = 3, addMagic = 4, addHp = 5, addShield = 6, CriticalStrike = 7, Healing = 8 }

/// <summary>What the network error screen has to say.</summary>
public enum LoginStateType { None = 0, Normal = 1, Maintenance = 2, Kicked = 3, Banned = 4, ForceLogout = 5, Token = 6 }

/// <summary>The kinds of data that the login waits for.</summary>
public enum LoginRequestInfo
{
    reqRoleInfo = 1, ReqHeroList, reqbag, reqDailyTast, reqDailyCopy, reqSevenDay, reqGameSet, reqTemple, reqEmail,
    reqRecrutment, reqArtifact, reqTower, reqEquip, reqPlot, reqNewGift, reqShop, reqLevelInfo, reqFunction, reqGuide,
    reqUpServerCache, reqOnleReward, resDailySignin, resTownSignin, reqTownInstitute, reqArena, privilegeCard, reqShopBaseInfo,
}
