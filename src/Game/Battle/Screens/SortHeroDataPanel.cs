using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Who has dealt, healed and taken how much in the present fight, or in the last one; who dealt most comes first.</summary>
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
        Every(1, Refresh);
    }

    public override void OnEnable()
    {
        Find<AvatarCell>("avatar").Show(Player.roleInfo.head_id);
        SetText("winPlayerNameText", Player.PlayerName);
        Refresh();
    }

    protected virtual void Refresh()
    {
        DamageData[] cats = [.. GameCatManager.instance.GetCatDamageData()
            .OrderByDescending(cat => cat.allDamageValue).ThenByDescending(cat => cat.treatValue).ThenByDescending(cat => cat.allSufferDamageValue)];
        SetActive("nobody", cats.Length == 0);
        // Each column's longest bar is full.
        float Most(Func<DamageData, float> of) => cats.Length == 0 ? 0 : cats.Max(of);
        var (dealt, healed, taken) = (Most(cat => cat.allDamageValue), Most(cat => cat.treatValue), Most(cat => cat.allSufferDamageValue));
        Rows.ShowCells<HeroSortItem, DamageData>(cats, (row, cat) => row.UpdateUI(cat, dealt, healed, taken));
    }
}
