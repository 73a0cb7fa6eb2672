using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// A screen around a list of rewards, which pop in one after the other. Its template is made for two lines of them; the window
/// shrinks and grows with the list.
/// </summary>
public abstract class RewardListPanel : BasePannel<List<itemInfo>>
{
    const int InLine = 4;

    /// <summary>A third line peeks out to show that there is more.</summary>
    const float Peek = 90;

    float? heightOfTwo;

    /// <summary>Whether the rewards keep their order instead of being sorted by id.</summary>
    protected virtual bool KeepsOrder => false;

    public override void OnEnable()
    {
        var list = Find<RewardAmin>("Middle/itemList/Viewport/Content");
        list.Show(KeepsOrder ? Data : Data.OrderBy(item => item.id));
        var (grid, window) = (list.Object.Get<GridLayout>()!, FindRectTransform("Middle"));
        heightOfTwo ??= window.Height;
        window.Height = heightOfTwo.Value + (Data.Count > 2 * InLine ? Peek : Data.Count > InLine ? 0 : -grid.Cell.Y - grid.Spacing.Y);
    }

    protected static void PlayReceived() => GameSound.PlaySound(SoundIds.Reward);
}
