using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What the current walk has brought so far.</summary>
public sealed class LookRewardPanel : BasePannel
{
    protected override void OnCreated() => Press("closeBtn", OnClose);

    public override void OnEnable()
    {
        var found = Walk.GetAllItemInfos().OrderByDescending(entry => item.Get(entry.id)?.quality).ThenBy(entry => entry.id).ToList();
        Find<RewardAmin>("Middle/itemList/Viewport/Content").Show(found);
        SetActive("Middle/empty", found.Count == 0);
    }
}
