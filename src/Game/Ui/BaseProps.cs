using Starstack.Engine;

namespace Starstack.Game;

/// <summary>The mark on a reward's cell.</summary>
public enum TagType { None, ActivityTag, ExtraTag, FirstPassRewardTag }

/// <summary>
/// An icon on the ground of its quality, with a count and marks. Its parts are the children "bg", "icon", "countTxt",
/// "tagBg/tagBgTxt" and "firstPass/txtFirstPass", as far as a template has them.
/// </summary>
public class BaseProps : Component
{
    // Texts of marks
    const int Reward = 4011, Extra = 4012, First = 1536, Chest = 2056;

    Image? bg, icon;
    Label? countTxt, tagText, firstTagText;
    SceneObject? tagBg, firstPassTag;
    bool found;

    public void OnInit(int quality, string iconName, int count, string path = "", bool isNativeSizeBg = false, bool isNativeSizeIcon = false, bool istag = false)
    {
        FindParts();
        if (quality > 0) UIUtils.SetSprite(bg, ConstConfig.commonSpriteRoot + GameHelp.GetQualityIconBg(quality), isNativeSizeBg);
        ShowIcon(iconName, count, path, isNativeSizeIcon);
        if (!istag || tagBg == null) return;
        tagBg.Active = true;
        Write(tagText, Reward);
    }

    /// <summary>A reward with its marks and its tip.</summary>
    public void OnInitNewIcon(int itemId, int quality, string iconName, int count, bool istag, bool isNewTag, TagType tagType)
    {
        ShowReward(quality, iconName, count, "");
        int text = tagType switch { TagType.None => Reward, TagType.ExtraTag => Extra, TagType.FirstPassRewardTag => First, _ => 0 };
        Mark(tagBg, tagText, istag, text);
        Mark(firstPassTag, firstTagText, isNewTag, text);
        Object.Find("ShowPropTipComponent")?.Get<ShowPropTipComponent>()?.UpdateUI(itemId);
    }

    /// <summary>A reward of a daily copy; one that comes only once bears a mark.</summary>
    public void OnInitNewCopyIcon(int quality, string iconName, int count, string path, bool isBase)
    {
        ShowReward(quality, iconName, count, path);
        Mark(firstPassTag, firstTagText, !isBase, isBase ? 0 : Extra);
    }

    /// <summary>A reward of the tower: 1 plain, 2 extra, 3 of a box, 4 for the first time.</summary>
    public void OnInitNewTowerIcon(int quality, string iconName, int count, string path, int type)
    {
        ShowReward(quality, iconName, count, path);
        int text = type switch { 1 => Reward, 2 => Extra, 3 => Chest, 4 => First, _ => 0 };
        if (text != 0) Mark(firstPassTag, firstTagText, type != 1, text);
    }

    void FindParts()
    {
        if (found) return;
        found = true;
        bg = Object.Find("bg")?.Get<Image>();
        icon = Object.Find("icon")?.Get<Image>();
        countTxt = Object.Find("countTxt")?.Get<Label>();
        tagBg = Object.Find("tagBg");
        tagText = tagBg?.Find("tagBgTxt")?.Get<Label>();
        firstPassTag = Object.Find("firstPass");
        firstTagText = firstPassTag?.Find("txtFirstPass")?.Get<Label>();
    }

    void ShowReward(int quality, string iconName, int count, string path)
    {
        FindParts();
        if (quality > 0) UIUtils.SetSprite(bg, $"{ConstConfig.comSpriteRoot}prop_{quality}");
        ShowIcon(iconName, count, path, false);
    }

    void ShowIcon(string iconName, int count, string path, bool nativeSize)
    {
        UIUtils.SetSprite(icon, (path.Length == 0 ? ConstConfig.iconRoot : path) + iconName, nativeSize);
        if (countTxt == null) return;
        countTxt.Text = count.ToFormattedString();
        countTxt.Object.Active = count > 1;
    }

    static void Mark(SceneObject? badge, Label? label, bool show, int text)
    {
        if (badge != null) badge.Active = show;
        if (text != 0) Write(label, text);
    }

    static void Write(Label? label, int text)
    {
        if (label != null) label.Text = LangageContent.GetLangage(text);
    }
}
