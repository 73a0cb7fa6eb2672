using Starstack.Engine;

namespace Starstack.Game;

/// <summary>One tab of the home screen: chosen, open or locked.</summary>
public sealed class MainTabBarItem : ScreenPart
{
    /// <summary>The ids of the tab's entrance and of the feature that unlocks it. Set in the template.</summary>
    public int functionEntranceId, functionOpenConfigId;

    Group select = null!, noSelect = null!, background = null!, @lock = null!;
    int _index;
    bool _isOpen, _isSelect;

    protected override void OnCreated()
    {
        (select, noSelect) = (FindCanvasGroup("select"), FindCanvasGroup("noSelect"));
        (background, @lock) = (FindCanvasGroup("noSelect/Background"), FindCanvasGroup("noSelect/lock"));
        Press("btnClick", () =>
        {
            // A chest's window lies below the tabs: a press on "Home" is meant to leave it.
            GameUIManager.Close(UIModule.LevelBoxPanel);
            EventName.MainTabBarSelect.Raise(_index);
        });
    }

    public void UpdateUI(int index)
    {
        _index = index;
        _isOpen = GameHelp.IsOpenFunctionPanelConfig(functionOpenConfigId);
        ShowUI(_isSelect);
    }

    public void ShowUI(bool selected)
    {
        _isSelect = selected;
        UIUtils.SetAlpha(select, selected);
        UIUtils.SetAlpha(noSelect, !selected);
        UIUtils.SetAlpha(background, !selected && _isOpen);
        UIUtils.SetAlpha(@lock, !selected && !_isOpen);
    }
}
