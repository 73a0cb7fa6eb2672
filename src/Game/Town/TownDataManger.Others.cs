using System.Globalization;
using System.Text.RegularExpressions;
using Starstack.Tables;
using static Starstack.Game.Answers;

namespace Starstack.Game;

/// <summary>What else is kept here for many screens: thousand draws, privilege cards, portraits, and the line-up's power.</summary>
public sealed partial class TownDataManger
{
    public ThousandDrawInfo thousandDrawInfo = new();
    public PrivilegeCardGetInfo privilege_card_obj_list = new();
    public HeroHetAttrInfo heroHetAttrInfo = new();

    readonly Dictionary<int, double> cardEnds = [];
    int cardTimer;

    /// <summary>The line-up's power, before a change and after it.</summary>
    public float firecurrentTotalNum { get; private set; }
    public float fireNextTotalNum { get; private set; }

    static int FinishedLevel => Levels.finishLevelId;

    void AddOthers()
    {
        On<ThousandDrawInfo>(Protocol.ThousandDrawGetInfo.ThousandDrawGetInfos(), info =>
        {
            thousandDrawInfo = info;
            EventName.ReshThousandDraws.Raise();
        });
        On(Protocol.ThousandDrawGetInfo.ThousandDrawCollectReward(), () => GameHelp.OpenRewardPanel([askedDraws]));
        Refused(Protocol.ThousandDrawGetInfo.ThousandDrawCollectReward(), () => Net.SendThousandDrawInfo());
        On<PrivilegeCardGetInfo>(Protocol.PrivilegeCard.GetPrivilegeCardInfo(), GetPrivilegeCardInfo);
        On<PrivilegeCardResponse>(Protocol.PrivilegeCard.GetPrivilegeCardObjUpdate(), info => GetPrivilegeCardObjUpdate(info.privilege_card_obj));
        On(Protocol.PrivilegeCard.GetPrivilegeCardDailyReward(), () =>
        {
            privilege_card_obj_list.daily_reward_collected = true;
            CardsChanged();
        });
        To<PrivilegeCardCollectID>(Protocol.PrivilegeCard.GetPrivilegeCardCardDailyReward(), asked =>
        {
            if (Card(asked.privilege_card_id) is { } card) card.daily_reward_collected = true;
            CardsChanged();
        });
        On<ChangeICon>(Protocol.Role.ToRoleNewHeadId(), info => ToRoleNewHeadId(info.head_id));
        On<HeroHetAttrInfo>(Protocol.Hero.ToHeroHetAttrInfo(), info =>
        {
            heroHetAttrInfo = info;
            info.attr_list.Sort((a, b) => a.key.CompareTo(b.key));
        });
    }

    static void ToRoleNewHeadId(int headId)
    {
        if (Player.roleInfo.head_id_list.Contains(headId)) return;
        Player.roleInfo.head_id_list.Add(headId);
        Player.isNewChangeIconData.Add(headId);
        Player.SaveHeroIconNewIconData();
    }

    // Privilege cards
    /// <summary>A card that helps at present.</summary>
    public PrivilegeCardObj? Card(int id) => privilege_card_obj_list.privilege_card_obj_list.Find(card => card.id == id && PrivilegeCards.IsActive(card));

    public int CardSecondsLeft(int id) => (int)Math.Max(0, cardEnds.GetValueOrDefault(id) - GameHelp.GetCurrentTimeStamp());

    void GetPrivilegeCardInfo(PrivilegeCardGetInfo info)
    {
        privilege_card_obj_list = info;
        cardEnds.Clear();
        foreach (var card in info.privilege_card_obj_list) NoteEnd(card);
        SignInCourse.Answered(LoginRequestInfo.privilegeCard);
        CardsChanged();
    }

    void GetPrivilegeCardObjUpdate(PrivilegeCardObj card)
    {
        NoteEnd(card);
        if (privilege_card_obj_list.privilege_card_obj_list.Find(known => known.id == card.id) is { } held) held.left_time = card.left_time;
        else privilege_card_obj_list.privilege_card_obj_list.Add(card);
        CardsChanged();
    }

    void CardsChanged()
    {
        CalRedPrivilegePanel();
        EventName.ReshPrivilegePanel.Raise();
        // The server knows best what is left when one runs out.
        GameTimerManager.instance.Remove(cardTimer);
        if (cardEnds.Count > 0) cardTimer = GameTimerManager.instance.DoTimer(Math.Max(1, cardEnds.Keys.Min(CardSecondsLeft)), AskForCards);
    }

    static void AskForCards(float _) => Net.SendGetPrivilegeCardInfo();

    void NoteEnd(PrivilegeCardObj card) => cardEnds[card.id] = GameHelp.GetCurrentTimeStamp() + card.left_time;

    public void CalRedPrivilegePanel() => RedDotManager.instance.Set(RedConfig.PrivilegePanelRedPath,
        (privilege_card_obj_list.daily_reward_collected ? 0 : 1) + privilege_card_obj_list.privilege_card_obj_list.Count(card => !card.daily_reward_collected));

    // Thousand draws: a ladder of rewards along the campaign
    List<thousand_draw> DueDraws => CampaignGifts.Due(thousand_draw.All, thousandDrawInfo.next_reward_id, FinishedLevel);

    public void CalRedPPointThrousandDraw() => RedDotManager.instance.Set(RedConfig.throundDrawPath, DueDraws.Count);

    public bool CanSeeThrousndDraw() => thousand_draw.Get(thousandDrawInfo.next_reward_id) != null;

    /// <summary>The reward that the server was asked for last.</summary>
    itemInfo askedDraws = new();

    /// <summary>Takes all rewards of the ladder that are due. They show when the server has given them.</summary>
    public void ThousandDrawsReciveReward()
    {
        var due = DueDraws;
        if (due.Count == 0)
        {
            GameHelp.ShowTip(6307);
            return;
        }
        (askedDraws, thousandDrawInfo.next_reward_id) = (CampaignGifts.Sum(due), CampaignGifts.Next(thousand_draw.All, due));
        Net.SendToServer(new EmptyRequest(), Protocol.ThousandDrawGetInfo.proto_mod, Protocol.ThousandDrawGetInfo.proto_c2s_thousand_draw_collect_reward);
        RedDotManager.instance.Set(RedConfig.throundDrawPath, 0);
        EventName.ReshThousandDraws.Raise();
    }

    /// <summary>An attribute of the hero in focus, with the general one that counts for it.</summary>
    public static float ReturnFireNumText(AttributesType attribute)
    {
        var hero = AttributeManager.Of(State.heroIdLvAndQuality);
        var general = attribute_type.All.FirstOrDefault(row => row.convert_attr.Contains((int)attribute));
        return hero[attribute] + (general == null ? 0 : hero[(AttributesType)general.id]);
    }

    // The line-up's power
    static float LineUpPower => State.fightCatIds.Where(id => id != 0).Sum(AttributeManager.GetHeroCombatPower);

    public void CalCurrentFireNum() => firecurrentTotalNum = LineUpPower;
    public void CalCurrentNextNum() => fireNextTotalNum = LineUpPower;

    /// <summary>Shows how the power has changed, if the hero in question fights.</summary>
    /// <param name="low">At the foot of the screen, where a tip has the middle.</param>
    public void OpenFireText(bool low = false)
    {
        if (State.fightCatIds.Contains(State.heroIdLvAndQuality)) OpenHeroUpFireText(low);
        else EventName.UpDateFireText.Raise();
    }

    public void OpenHeroUpFireText(bool low = false) => GameUIManager.Open(UIModule.FireTextPanel, low);

    /// <summary>The price before a discount, written like the store writes prices.</summary>
    public static string ProcessPrice(string price, float rate)
    {
        var number = Regex.Replace(price, @"[^\d.,\s]", "");
        int comma = number.LastIndexOf(','), point = number.LastIndexOf('.');
        // Of two signs the last one begins the decimals.
        if (comma >= 0 && point >= 0) number = comma > point ? number.Replace(".", "").Replace(',', '.') : number.Replace(",", "");
        else if (comma >= 0 && comma == number.Length - 3) number = number.Replace(',', '.');
        if (!float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out float value)) return price;
        var before = Math.Round(value / (double)rate, 2).ToString("0.00", CultureInfo.InvariantCulture);
        var sign = Regex.Match(price, @"^[^\d.,\s]+").Value;
        return sign + before + Regex.Match(price, @"[^\d.,\s]+$").Value;
    }
}
