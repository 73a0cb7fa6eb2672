using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A small cell in the preview of a chest.</summary>
public sealed class RewardPropTipItem : Component
{
    public void UpdateUI(int itemId, int num, bool isReceived)
    {
        T? Part<T>(string path) where T : class => Object.Find(path)?.Get<T>();
        Object.Active = true;
        Part<ShowPropTipComponent>("ShowPropTipComponent")?.UpdateUI(itemId);
        if (Part<Group>("received") is { } received) UIUtil.SetAlpha(received, isReceived);
        if (Part<Label>("txtNum") is { } count) count.Text = $"{num}";
        if (item.Get(itemId) is not { } row) return;
        UIUtils.SetSprite(Part<Image>("propIcon"), ConstConfig.iconRoot + row.icon);
        UIUtils.SetSprite(Part<Image>("Image"), $"{ConstConfig.comSpriteRoot}prop_{row.quality}");
    }
}
