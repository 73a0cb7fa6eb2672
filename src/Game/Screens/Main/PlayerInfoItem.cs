using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The strip on top of the main screens: who plays, and what he has. A screen asks for a refresh when it shows; from then on
/// the strip follows every change by itself. The word "player-info" brings it into a template.
/// </summary>
public sealed class PlayerInfoItem : ScreenPart
{
    const int ShopJump = 2011;

    /// <summary>A picture and an amount.</summary>
    sealed record Slot(Image Icon, Label Text)
    {
        public void Show(int itemId)
        {
            UIUtils.SetSprite(Icon, ConstConfig.iconRoot + item.Get(itemId)?.icon);
            Text.Text = GameHelp.GetPropNum(itemId).ToFormattedString();
        }
    }

    /// <summary>While a hero is being raised, coins and diamonds stand still.</summary>
    public bool isHeroLevelUp;

    /// <summary>What only the town's strip shows.</summary>
    public Label? stornText, woodText, ironText;

    Slot diamonds = null!, coins = null!, stamina = null!, recruit = null!;
    Group staminaGroup = null!, recruitGroup = null!;
    Label levelText = null!, nameText = null!, timeText = null!;
    Image experience = null!;

    int[] _itemList = [];
    int _recruitPropId;
    bool _isChangeCoin, _isChangeDiamond;

    static playerModel Player => PlayerManager.instance.SelfPlayer;

    protected override void OnCreated()
    {
        (diamonds, coins, stamina, recruit) = (SlotAt("diamondBg"), SlotAt("coinBg"), SlotAt("physicalBg"), SlotAt("recruitProp"));
        (staminaGroup, recruitGroup) = (FindCanvasGroup("bg/physicalBg"), FindCanvasGroup("bg/recruitProp"));
        (levelText, nameText, timeText) = (FindTextMeshPro("bg/bgSlider/ExperienceText"), FindTextMeshPro("bg/heriNamebg/NameText"), FindTextMeshPro("bg/physicalBg/timeText"));
        experience = FindImage("bg/ExperienceSlider/fill");
        Press("bg/btnOpenPlayerInfo", () => GameUIManager.Open(UIModule.PlayerInfoPanel, new PlayerInfoOpenData(IsMirrorRole: false, IsSelf: false)));
        Press("bg/physicalBg", () => GameUIManager.Open(UIModule.EnergUI));
        Press("bg/diamondBg", OpenShop);
        Hear(EventName.RoleInfoChange, () => UpdateUI(true, true, true));
        Hear(EventName.MainEnergUpdateUI, () => UpdateUI(true, true, true));
        Hear(EventName.CoinChange, () => OnCurrency(_isChangeCoin, coins, Player.roleInfo.gold));
        Hear(EventName.DiamondChange, () => OnCurrency(_isChangeDiamond, diamonds, Player.roleInfo.diamond));
        Hear(EventName.RecruitPropChange, ShowRecruit);
        Hear<object?>(EventName.PropChange, OnPropChange);
        Hear<int>(EventName.ReshEnergText, ShowCountdown);
        Hear(EventName.ChangeName, () => nameText.Text = Player.PlayerName);
        Hear(EventName.ChangeHeroIconPanel, ShowAvatar);
        Hear(EventName.BuildingNumAdd, OnTownChange);
    }

    Slot SlotAt(string name) => new(FindImage($"bg/{name}/Image"), FindTextMeshPro($"bg/{name}/Text"));

    protected override void OnShown()
    {
        ShowAvatar();
        ShowCountdown(StaminaSystem.Instance.waitTime);
    }

    /// <summary>Shows diamonds, coins and stamina.</summary>
    /// <param name="isShow">Leaves the choice between stamina and summon item as it is.</param>
    public void UpdateUI(bool isShow, bool isChangeCoin, bool isChangeDiamond)
    {
        ShowPlayer(isShow, isChangeCoin, isChangeDiamond);
        coins.Text.Text = Player.roleInfo.gold.ToFormattedString();
        diamonds.Text.Text = Player.roleInfo.diamond.ToFormattedString();
        stamina.Text.Text = $"{Player.roleInfo.stamina.ToFormattedString()}/{StaminaSystem.Instance.maxEnerg}";
        ShowTown();
    }

    /// <summary>Shows three items of the screen's choice.</summary>
    public void UpdateUI(int[] itemList, bool isShow, bool isChangeCoin, bool isChangeDiamond)
    {
        _itemList = itemList;
        ShowPlayer(isShow, isChangeCoin, isChangeDiamond);
        diamonds.Show(itemList[0]);
        coins.Show(itemList[1]);
        stamina.Show(itemList[2]);
        if (itemList[2] == Goods.Stamina) stamina.Text.Text = $"{Player.roleInfo.stamina}";
    }

    /// <summary>Shows a summon item in the place of the stamina.</summary>
    public void UpdateRecruitProp(int itemId)
    {
        _recruitPropId = itemId;
        UIUtil.SetAlpha(staminaGroup, false);
        UIUtil.SetAlpha(recruitGroup, true);
        recruit.Show(itemId);
    }

    void ShowPlayer(bool isShow, bool isChangeCoin, bool isChangeDiamond)
    {
        (_isChangeCoin, _isChangeDiamond) = (isChangeCoin, isChangeDiamond);
        if (!isShow)
        {
            UIUtil.SetAlpha(staminaGroup, true);
            UIUtil.SetAlpha(recruitGroup, false);
        }
        levelText.Text = $"{Player.playerExp.Lv}";
        experience.FillAmount = ExperienceShare;
        nameText.Text = Player.PlayerName;
    }

    /// <summary>How far the team is into its level, from 0 to 1.</summary>
    public static float ExperienceShare => team_lvup.Get(Player.playerExp.Lv) is { exp: > 0 } row ? (float)Player.playerExp.TeamExperience / row.exp : 0;

    void ShowAvatar() => Find<AvatarCell>("bg/heroIcon").Show(Player.roleInfo.head_id);

    void OnCurrency(bool follows, Slot slot, int amount)
    {
        if (!follows || isHeroLevelUp) return;
        slot.Text.Text = amount.ToFormattedString();
        TownDataManger.Instance.CalRedBuildPoint();
    }

    void ShowRecruit()
    {
        if (_recruitPropId != 0) recruit.Text.Text = GameHelp.GetPropNum(_recruitPropId).ToFormattedString();
    }

    void OnPropChange(object? changes)
    {
        if (changes is List<iikv> changed && changed.Exists(change => _itemList.Contains(change.key))) UpdateUI(_itemList, false, true, true);
    }

    /// <summary>Seconds until the next point of stamina.</summary>
    void ShowCountdown(int seconds)
    {
        bool waits = Player.roleInfo.stamina < (team_lvup.Get(Player.playerExp.Lv)?.stamina_toplimit ?? 0);
        timeText.Text = waits ? $"{seconds % 3600 / 60}:{seconds % 60:D2}" : "";
    }

    void OnTownChange()
    {
        if (stornText == null) return;
        TownDataManger.Instance.CalRedBuildPoint();
        ShowTown();
    }

    void ShowTown()
    {
        if (stornText != null) stornText.Text = GameHelp.GetPropNum(Goods.Stone).ToFormattedString();
        if (woodText != null) woodText.Text = Player.roleInfo.wood.ToFormattedString();
        if (ironText != null) ironText.Text = Player.roleInfo.iron.ToFormattedString();
    }

    static void OpenShop()
    {
        if (!GameHelp.IsOpenFunctionPanelConfig(Openings.DiamondShop)) return;
        TownDataManger.Instance.CloseJumpPanel(ui_jump.Get(ShopJump));
        GameHelp.JumpOpenPanel(Openings.DiamondShop, UILayerConfig.UITaskLayer);
    }
}
