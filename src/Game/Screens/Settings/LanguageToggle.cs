using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>One language of the list. Choosing it changes all open screens at once, and is remembered.</summary>
public sealed class LanguageToggle : Component
{
    public Toggle? toggle;
    public Label? textName;
    public int id;

    protected override void OnCreated()
    {
        toggle ??= Object.Get<Toggle>();
        toggle?.Changed.Add(OnChanged);
    }

    public void UpdateUI(SwichLanguangExel row)
    {
        id = row.id;
        if (textName != null) textName.Text = row.langName;
    }

    public void UpdateIsSelect()
    {
        if (id == (int)State.langType) toggle?.SetSilently(true);
    }

    void OnChanged(bool chosen)
    {
        if (chosen) Choose((langageType)id);
    }

    public static void Choose(langageType language)
    {
        State.langType = language;
        GameUIManager.SwichLanguangPanel();
        PlayerPrefsUtils.SetIntPlayerPrefs(MainGame.languageKey, (int)language);
    }
}
