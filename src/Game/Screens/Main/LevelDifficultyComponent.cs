using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A button for one difficulty: chosen, free to choose, or locked.</summary>
public sealed class LevelDifficultyComponent : Component
{
    public Group? _imgSelect, _imgUnlock, _mask;
    public Label? _txtDifficulty;
    public Button? _btnSelect;

    protected override void OnCreated()
    {
        _imgSelect = Object.Find("imgSelect")?.Get<Group>();
        _imgUnlock = Object.Find("imgUnlock")?.Get<Group>();
        _mask = Object.Find("mask")?.Get<Group>();
        _txtDifficulty = Object.Find("txtDifficulty")?.Get<Label>();
        _btnSelect ??= Object.Find("btnSelect")?.Get<Button>();
    }

    public void UpdateUI(bool isUnlock, bool isSelect)
    {
        Show(_imgSelect, isUnlock && isSelect);
        Show(_imgUnlock, !isSelect);
        Show(_mask, !isUnlock);
    }

    public void UpdateText(string difficulty)
    {
        if (_txtDifficulty != null) _txtDifficulty.Text = difficulty;
    }

    static void Show(Group? part, bool show)
    {
        if (part != null) UIUtil.SetAlpha(part, show);
    }
}
