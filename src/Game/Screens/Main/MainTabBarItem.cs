using Starstack.Engine;

namespace Starstack.Game;

/// <summary>One tab of the home screen: chosen, open or locked.</summary>
public sealed class MainTabBarItem : ScreenPart
{
    const int Locked = 1722;

    /// <summary>Its entrance, its name's text, and the feature that unlocks it. Set in the template.</summary>
    public int functionEntranceId, LanguageId, functionOpenConfigId;

    Group select = null!, noSelect = null!, background = null!, @lock = null!;
    int _index;
    bool _isOpen, _isSelect;

    protected override void OnCreated()
    {
        (select, noSelect) = (FindCanvasGroup("select"), FindCanvasGroup("noSelect"));
        (background, @lock) = (FindCanvasGroup("noSelect/Background"), FindCanvasGroup("noSelect/lock"));
        Press("btnClick", () => EventManager.Dispatch(EventName.MainTabBarSelect, _index));
    }

    public void UpdateUI(int index)
    {
        _index = index;
        _isOpen = GameHelp.IsOpenFunctionPanelConfig(functionOpenConfigId);
        InitLanguage();
        ShowUI(_isSelect);
    }

    public void InitLanguage()
    {
        Write("select/name", LanguageId);
        Write("noSelect/Background/name", LanguageId);
        Write("noSelect/lock/name", Locked);
    }

    void Write(string path, int text) => SetText(path, LangageContent.GetLangage(text));

    public void ShowUI(bool selected)
    {
        _isSelect = selected;
        UIUtil.SetAlpha(select, selected);
        UIUtil.SetAlpha(noSelect, !selected);
        UIUtil.SetAlpha(background, !selected && _isOpen);
        UIUtil.SetAlpha(@lock, !selected && !_isOpen);
    }
}
