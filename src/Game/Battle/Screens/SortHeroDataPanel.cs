using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// How much each cat has dealt, healed and taken in the current or last fight, the most dealt first. A match shows both sides.
/// </summary>
public class SortHeroDataPanel : BasePannel
{
    protected SceneObject Rows => FindGo("list/Viewport/Content");

    protected override void OnCreated()
    {
        Press("bgBlackBtn", OnClose);
        Press("closeBtn", () =>
        {
            GameSound.PlaySound(SoundIds.Back);
            OnClose();
        });
        Tab("sides/ours", Refresh);
        Tab("sides/theirs", Refresh);
        Every(1, Refresh);
    }

    public override void OnEnable()
    {
        bool isMatch = State.currentWarType == WarType.PVP;
        SetActive("sides", isMatch);
        SetActive("player", !isMatch);
        FindToggle("sides/ours").IsOn = true;
        Find<AvatarCell>("player/avatar").Show(Player.roleInfo.head_id);
        SetText("player/winPlayerNameText", Player.PlayerName);
        Refresh();
    }

    protected virtual void Refresh()
    {
        var side = FindToggle("sides/theirs").IsOn ? CampType.Enemy : CampType.Player;
        DamageData[] cats = [.. GameCatManager.instance.GetCatDamageData(side)
            .OrderByDescending(cat => cat.allDamageValue).ThenByDescending(cat => cat.treatValue)
            .ThenByDescending(cat => cat.allSufferDamageValue)];
        SetActive("nobody", cats.Length == 0);
        // Each column's longest bar is full.
        float Most(Func<DamageData, float> of) => cats.Length == 0 ? 0 : cats.Max(of);
        var (dealt, healed, taken) = (Most(cat => cat.allDamageValue), Most(cat => cat.treatValue), Most(cat => cat.allSufferDamageValue));
        Rows.ShowCells<HeroSortItem, DamageData>(cats, (row, cat) => row.UpdateUI(cat, dealt, healed, taken));
    }
}
