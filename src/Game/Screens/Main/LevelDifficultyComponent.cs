using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A button for one difficulty: chosen, free to choose, or locked.</summary>
public sealed class LevelDifficultyComponent : ScreenPart
{
    Group _imgSelect = null!, _imgUnlock = null!, _mask = null!;

    public Button _btnSelect { get; private set; } = null!;

    protected override void OnCreated()
    {
        (_imgSelect, _imgUnlock, _mask) = (FindCanvasGroup("imgSelect"), FindCanvasGroup("imgUnlock"), FindCanvasGroup("mask"));
        _btnSelect = FindButton("btnSelect");
    }

    public void UpdateUI(bool isUnlock, bool isSelect)
    {
        UIUtils.SetAlpha(_imgSelect, isUnlock && isSelect);
        UIUtils.SetAlpha(_imgUnlock, !isSelect);
        UIUtils.SetAlpha(_mask, !isUnlock);
    }
}
