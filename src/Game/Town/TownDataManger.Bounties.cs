using Starstack.Tables;
using static Starstack.Game.Answers;

namespace Starstack.Game;

/// <summary>
/// Missions: which cats are chosen, which are away, and what waits to be taken. Cats leave at once, before the server has
/// answered; the server decides what a mission pays.
/// </summary>
public sealed partial class TownDataManger
{
    const int NoCatChosen = 2034;

    /// <summary>The fewest seconds after which an open board is requested again.</summary>
    const int Patience = 5;

    /// <summary>How many notes (a mission costs one) can be had for adverts until the board is requested again.</summary>
    public const int AdvertsOfAVisit = 3;

    public TownBountyGetInfo townBountyGetInfo = new();

    /// <summary>The mission for which cats are being chosen, and the place to fill next, from 1.</summary>
    public MissionObj selectMissionObj = new();
    public int BoundSelectPos = 1;

    static long Now => GameHelp.GetCurrentTimeStamp();

    /// <summary>The player's notes for missions. More than a day's worth aren't counted.</summary>
    public int SurveyPapers => Math.Min(townBountyGetInfo.survey_paper, GameHelp.GetPropNum(Bounties.Paper));

    /// <summary>Whether a mission's reward waits.</summary>
    public bool IsBountyReady =>
        townBountyGetInfo.mission_obj_list.Exists(mission => StateOf(mission) == BountyType.BountyCanCollectReward);

    public static BountyType StateOf(MissionObj mission) =>
        Bounties.StateOf(mission, town_bounty_mission.Get(mission.mission_id) ?? new(), Now);
    public static long SecondsLeft(MissionObj mission) =>
        Bounties.SecondsLeft(mission, town_bounty_mission.Get(mission.mission_id) ?? new(), Now);

    void AddBounties()
    {
        On<TownBountyGetInfo>(Protocol.TownBounty.GetTownBountyinfo(), OnInitGetTownBountyinfo);
        On<TownBountyMissionInfo>(Protocol.TownBounty.GetTownBountyMissionUpdate(), news =>
            Note(news.mission_obj, MissionOf(news.mission_obj.index)));
        To<TownBountyStartMission, TownBountyMissionInfo>(Protocol.TownBounty.GetTownBountyStartMission(), (asked, answer) =>
            Note(answer.mission_obj, MissionOf(asked.mission_index)));
        To<TownBountyFinishMission, TownBountyRewardInfo>(Protocol.TownBounty.GetTownBountyFinishMission(), (asked, reward) =>
        {
            if (MissionOf(asked.mission_index) is { } mission)
            {
                mission.isHaveReward = true;
                Return(mission.hero_list);
            }
            GameHelp.OpenRewardPanel(reward.item_list);
            BountyChanged();
        });
        To<TownBountyBuyType>(Protocol.TownBounty.GetTownBountyBuySurveyPaper(), asked =>
        {
            townBountyGetInfo.left_diamond_buy_times--;
            OfferAdverts(townBountyGetInfo, townBountyGetInfo.left_ad_buy_times - (asked.buy_type == BuyWith.Advert ? 1 : 0));
            EventName.ReshBountyTickUI.Raise();
        });
        Refused<TownBountyStartMission>(asked =>
        {
            Return(asked.hero_list ?? []);
            // The mission may be gone: a new one may have taken its place while the cats were chosen.
            if (MissionOf(asked.mission_index) is { } mission) (mission.finish_timestamp, mission.hero_list) = (0, []);
            BountyChanged();
        });
        Refused<TownBountyFinishMission>(asked =>
        {
            if (MissionOf(asked.mission_index) is { } mission) mission.isHaveReward = false;
            BountyChanged();
        });
    }

    /// <summary>Asks for the notice board; it opens with the answer.</summary>
    public static void SendGetTownBounty() => Net.SendTownBountyGetInfo();

    /// <summary>Opens the board with the server's answer, and adds the mission that is always there.</summary>
    void OnInitGetTownBountyinfo(TownBountyGetInfo info)
    {
        info.survey_paper = Bounties.PapersOfADay;
        OfferAdverts(info, AdvertsOfAVisit);
        info.mission_obj_list.Add(new() { mission_id = Bounties.Always });
        // The server's clock may be a little behind: with no time left, the next request would follow at once.
        info.next_refresh_timestamp = Math.Max(info.next_refresh_timestamp, Now + Patience);
        townBountyGetInfo = info;
        // Players who have entered a level meanwhile aren't called back.
        if (selectPos >= 0) GameUIManager.Open(UIModule.BountyHallPanel);
    }

    /// <summary>Limits the notes to be had for adverts: there are only so many in a day, however they are paid for.</summary>
    static void OfferAdverts(TownBountyGetInfo info, int most) => info.left_ad_buy_times = Math.Min(most, info.left_diamond_buy_times);

    MissionObj? MissionOf(int index) => townBountyGetInfo.mission_obj_list.Find(mission => mission.index == index);

    /// <summary>
    /// Takes note of a mission that cats are away on. The one that is always on the board gets its index when they leave.
    /// </summary>
    void Note(MissionObj reported, MissionObj? known)
    {
        if (known == null) townBountyGetInfo.mission_obj_list.Add(reported);
        else (known.index, known.finish_timestamp, known.hero_list) = (reported.index, reported.finish_timestamp, reported.hero_list);
        BountyChanged();
    }

    /// <summary>Frees cats that were away.</summary>
    void Return(List<int> cats) => townBountyGetInfo.hero_list.RemoveAll(away => cats.Contains(away.key));

    static void BountyChanged() => EventName.UpdataBountyHero.Raise();

    // Which cats go
    public bool IsAway(int heroId) => townBountyGetInfo.hero_list.Exists(away => away.key == heroId);

    public bool IsChosen(int heroId) => selectMissionObj.heroPoslist.Exists(entry => entry.key == heroId);

    /// <summary>The cat chosen for a place; 0 for none.</summary>
    public int ChosenAt(int place) => selectMissionObj.heroPoslist.Find(entry => entry.value == place)?.key ?? 0;

    /// <summary>The player's heroes of a career, 0 for all.</summary>
    public static IEnumerable<int> OwnHeroes(int career = 0) => Player.heroListInfo.hero_base_obj_list.Select(hero => hero.id)
        .Where(id => cat.Get(id) is { IsOwnable: true } row && (career == 0 || row.type == career));

    /// <summary>Puts a cat in the framed place, and moves the frame to the first free one.</summary>
    public void Choose(int heroId)
    {
        selectMissionObj.heroPoslist.RemoveAll(entry => entry.value == BoundSelectPos);
        selectMissionObj.heroPoslist.Add(new(BoundSelectPos, heroId));
        BoundSelectPos = FreePlaces.FirstOrDefault(BoundSelectPos);
        BountyChanged();
    }

    /// <summary>Leaves a cat at home after all; its place is the next to be filled.</summary>
    public void Deselect(int heroId)
    {
        BoundSelectPos = selectMissionObj.heroPoslist.Find(entry => entry.key == heroId)?.value ?? BoundSelectPos;
        selectMissionObj.heroPoslist.RemoveAll(entry => entry.key == heroId);
        BountyChanged();
    }

    /// <summary>Fills the free places: first with cats of the mission's camp.</summary>
    public void FireHero()
    {
        int camp = town_bounty_mission.Get(selectMissionObj.mission_id)?.bonus_camp ?? 0;
        var free = OwnHeroes().Where(id => !IsAway(id) && !IsChosen(id)).OrderByDescending(id => cat.Get(id)!.camp == camp);
        selectMissionObj.heroPoslist.AddRange(FreePlaces.Zip(free, (place, hero) => new iikv(place, hero)).ToList());
        BountyChanged();
    }

    IEnumerable<int> FreePlaces => Enumerable.Range(1, Bounties.Places).Where(place => ChosenAt(place) == 0);

    // What is asked of the server
    /// <summary>Sends the chosen cats off. Returns whether they have left.</summary>
    public bool StartTask()
    {
        if (SurveyPapers < 1) ShowBuyTick(ofBothKinds: true);
        else if (selectMissionObj.heroPoslist.Count == 0) GameHelp.ShowTip(NoCatChosen);
        else
        {
            selectMissionObj.finish_timestamp = (int)Now;
            selectMissionObj.hero_list = [.. selectMissionObj.heroPoslist.Select(entry => entry.key)];
            townBountyGetInfo.hero_list.AddRange(selectMissionObj.hero_list.Select(hero => new iikv(0, hero)));
            Net.SendTownBountyStartMissione(selectMissionObj.index, selectMissionObj.hero_list);
            BountyChanged();
            return true;
        }
        return false;
    }

    /// <summary>Takes what a mission has brought.</summary>
    public static void TakeReward(MissionObj mission)
    {
        mission.isHaveReward = true;
        Net.SendTownBountyFinishMissione(BuyWith.Nothing, mission.index);
        BountyChanged();
    }

    /// <summary>Offers more notes, unless none can be bought today.</summary>
    /// <param name="ofBothKinds">Whether to offer more only while both adverts and diamonds can still buy some.</param>
    public void ShowBuyTick(bool ofBothKinds)
    {
        bool forAdvert = townBountyGetInfo.left_ad_buy_times > 0, forDiamonds = townBountyGetInfo.left_diamond_buy_times > 0;
        if (ofBothKinds ? forAdvert && forDiamonds : forAdvert || forDiamonds) GameUIManager.Open(UIModule.BountyBuyTicket);
        else GameHelp.ShowTip(TicketOffer.NoneToBuy);
    }
}
