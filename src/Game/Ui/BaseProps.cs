namespace Starstack.Game;

/// <summary>What a reward's cell says about it.</summary>
public enum TagType { None, ActivityTag, ExtraTag, FirstPassRewardTag }

/// <summary>A cell for rewards, and for other pictures on the ground of a quality. It doesn't write a count of one.</summary>
public class BaseProps : ItemCell
{
    // Texts of marks
    const int Reward = 4011, Extra = 4012, First = 1536, Maybe = 2056;

    /// <summary>
    /// Shows any picture, like a skill's, on the ground that the table "sundry" names for its quality. Quality 0 keeps the old
    /// ground; an old mark stays unless a new one is set.
    /// </summary>
    public void OnInit(int quality, string iconName, int count, string path = "", bool istag = false)
    {
        ShowPicture(quality, (path.Length == 0 ? ConstConfig.iconRoot : path) + iconName, CountToShow(count));
        if (quality > 0) SetGround(GameHelp.GetQualityIconBg(quality));
        if (istag) Tag = Text(Reward);
    }

    public void OnInitNewIcon(int itemId, int count, bool isNewTag = false, TagType tagType = TagType.None) =>
        Show(itemId, count, !isNewTag ? 0 : tagType switch { TagType.ExtraTag => Extra, TagType.FirstPassRewardTag => First, _ => Reward });

    /// <summary>Shows a reward of a daily copy, marked as extra if it isn't a base reward.</summary>
    public void OnInitNewCopyIcon(int itemId, int count, bool isBase) => Show(itemId, count, isBase ? 0 : Extra);

    /// <summary>Shows a reward of the tower: 1 plain, 2 extra, 3 perhaps, 4 for the first time.</summary>
    public void OnInitNewTowerIcon(int itemId, int count, int type) =>
        Show(itemId, count, type switch { 2 => Extra, 3 => Maybe, 4 => First, _ => 0 });

    void Show(int itemId, int count, int mark)
    {
        Show(itemId, CountToShow(count));
        Tag = mark == 0 ? null : Text(mark);
    }

    static int CountToShow(int count) => count > 1 ? count : 0;
}
