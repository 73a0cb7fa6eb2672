using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A player's card: picture, name, progress and line-ups. Players can edit their own here.</summary>
public sealed class PlayerInfoPanel : BasePannel<PlayerInfoPanel.OpenData>
{
    /// <summary>Another player's card, or one's own as others see it. With neither set, players can edit theirs.</summary>
    public sealed record OpenData(bool IsMirrorRole, bool IsSelf);

    const int Copied = 4506;

    /// <summary>What the card shows.</summary>
    /// <param name="Level">The last level passed; 0 for none.</param>
    /// <param name="LineUps">Heroes by place, 0 for an empty one.</param>
    sealed record Card(long Id, string Name, int Head, int TeamLevel, int Level, int Heroes, IReadOnlyList<List<int>> LineUps);

    Card card = null!;

    static Card Own => new(Player.roleId, Player.PlayerName, Player.roleInfo.head_id, GameHelp.GetTeamLevel(),
        Levels.finishLevelId, Player.heroDatas.Count, State.fireIDs);

    /// <summary>Opens a player's card: one's own, or another player's from the server.</summary>
    public static void OpenFor(long roleId)
    {
        bool own = roleId == Player.roleId;
        if (!own)
        {
            // The card stays empty until the answer comes.
            Player.mirrorRoleInfo = new();
            Net.SendGetMirrorRoleInfo(roleId);
        }
        GameUIManager.Open(UIModule.PlayerInfoPanel, new OpenData(IsMirrorRole: !own, IsSelf: own));
    }

    protected override void OnCreated()
    {
        Press("bgBlack", OnClose);
        Press("closeBtn", OnClose);
        Press("changeBtn", () => GameUIManager.Open(UIModule.ChangeHeroIconPanel));
        Press("btnEditAvatar", () => GameUIManager.Open(UIModule.ChangeHeroIconPanel));
        Press("name/nameBtn", () =>
        {
            FindGo("name/nameBtn").Pop(1.1f, 0.1);
            GameUIManager.Open(UIModule.NameChangePanel);
        });
        Press("uid/uidBtn", () =>
        {
            ClipboardHelper.Copy($"{card.Id}");
            GameHelp.ShowTip(Copied);
        });
        Hear(EventName.ChangeName, Refresh);
        Hear(EventName.ChangeHeroIconPanel, Refresh);
        Hear(EventName.UpdateMirrorRoleData, Refresh);
    }

    public override void OnEnable() => Refresh();

    public override void SwitchLanguages() => Refresh();

    void Refresh() => Show(Data.IsMirrorRole ? Of(Player.mirrorRoleInfo) : Own, editable: !Data.IsMirrorRole && !Data.IsSelf);

    /// <summary>Shows the given data without asking the server.</summary>
    public void UpdateOtherInfo(string name, int level, long id, int mainLevel, int heroes, List<iikv> places) => Show(Of(new()
    {
        target_id = id, name = name, lv = level, main_level_id = mainLevel, hero_num = heroes,
        hero_queue_obj_list = [new() { queue_id = 1, hero_pos_list = places }],
    }), editable: false);

    void Show(Card shown, bool editable)
    {
        card = shown;
        foreach (var part in (string[])["btnEditAvatar", "name/nameBtn", "uid/uidBtn", "tip"]) SetActive(part, editable);
        FindButton("changeBtn").Interactable = editable;
        bool known = card.Id != 0;
        Find<AvatarCell>("head").Show(card.Head);
        SetText("name/text", card.Name);
        SetText("level/text", known ? $"{card.TeamLevel}" : "");
        SetText("uid/text", known ? $"{card.Id}" : "");
        SetText("stage/text", level.Get(card.Level) != null ? CampaignPlan.NumberOf(card.Level) : "1-0");
        SetText("heroes/text", $"{card.Heroes}/{TowerData.Instance.catTableList.Count}");
        Find<LineUpView>("lineUps").Show(card.LineUps, 0);
    }

    static Card Of(NetMirrorRoleInfo other)
    {
        List<int> lineUp = [.. new int[LineUps.Places]];
        foreach (var place in other.hero_queue_obj_list.Find(queue => queue.queue_id == 1)?.hero_pos_list ?? [])
            if (place.value >= 1 && place.value <= LineUps.Places) lineUp[place.value - 1] = place.key;
        return new(other.target_id, other.name, other.head_id, other.lv, other.main_level_id, other.hero_num, [lineUp]);
    }
}
