using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The tab of a ranking.</summary>
public sealed class RankTabItem : ScreenPart
{
    public Action<rank_total>? Chosen;

    public rank_total Board { get; private set; } = null!;

    protected override void OnCreated() => Press(() => Chosen?.Invoke(Board));

    public void Show(rank_total row)
    {
        Board = row;
        foreach (var look in (string[])["select", "noSelect"])
        {
            SetSprite(look + "/icon", ConstConfig.RankImgRoot + row.icon);
            Say(look + "/text", row.rank_nameId);
        }
    }

    public void Mark(bool current, bool waits)
    {
        SetActive("select", current);
        SetActive("noSelect", !current);
        SetActive("RedDot", waits);
    }
}
