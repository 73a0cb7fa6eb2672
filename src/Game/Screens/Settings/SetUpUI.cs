using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The settings: volumes, switches, account, language and gift codes.</summary>
public sealed partial class SetUpUI : BasePannel
{
    const int NoCode = 6043, CodeWaits = 6047, Copied = 4506, CodeButtonRests = 404;

    readonly List<LanguageToggle> languages = [];
    SceneObject languagePanel = null!, codePanel = null!;
    TextInput code = null!;
    Label uid = null!;
    int codeTimer = -1;

    protected override void OnCreated()
    {
        languagePanel = FindGo("SwichLanguangPanel");
        codePanel = FindGo("CdKeyPanel");
        code = FindInputField("CdKeyPanel/bg/msgNode/msgTxt");
        uid = FindTextMeshPro("txtUid");
        Press(["closeBtn", "blackBg"], OnClose);
        Press("txtUid/copyBtn", CopyUid);
        Press("leftBtn", () => UIUtils.OpenLink(State.privacyPolicyUrl));

        Press("SwichLanguangBtn", OpenLanguages);
        Press("SwichLanguangPanel/blackBg", () => languagePanel.Active = false);
        Press("rightBtn", OpenCode);
        Press("CdKeyPanel/bg/closeBtn", () => codePanel.Active = false);
        Press("CdKeyPanel/bg/disButton", () => codePanel.Active = false);
        Press("CdKeyPanel/bg/sureButton", SendCode);

        InitAccount();
    }

    public override void OnEnable()
    {
        // The operator decides whether there is a page about privacy.
        SetActive("leftBtn", State.privacyPolicyUrl.Length > 0);
        uid.Text = $"{Player.roleId}";
        foreach (var panel in new[] { languagePanel, codePanel, FindGo("explanation") }) panel.Active = false;
        ShowAccount();
    }

    void CopyUid()
    {
        ClipboardHelper.Copy(uid.Text);
        GameHelp.ShowTip(Copied);
    }

    void OpenLanguages()
    {
        languagePanel.Active = true;
        var list = FindGo("SwichLanguangPanel/AllToggleGo");
        if (languages.Count == 0)
            foreach (var row in SwichLanguangExel.All)
            {
                var entry = FindGo("SwichLanguangPanel/ChinaToggle").Copy(list);
                entry.Active = true;
                if (entry.Get<LanguageToggle>() is not { } language) continue;
                language.UpdateUI(row);
                if (language.toggle != null) language.toggle.Group = list.Get<ToggleGroup>();
                languages.Add(language);
            }
        foreach (var language in languages) language.UpdateIsSelect();
    }

    void OpenCode()
    {
        codePanel.Active = true;
        code.Text = "";
        code.Focus();
    }

    void SendCode()
    {
        if (code.Text.Length == 0)
        {
            GameHelp.ShowTip(NoCode);
            return;
        }
        // A second tap before the answer would send the same code again, only to have it refused.
        if (GameTimerManager.instance.IsExists(codeTimer)) return;
        codeTimer = GameTimerManager.instance.DoTimer(sundry.Number(CodeButtonRests) / 1000f, CodeButtonRested);
        int wait = Player.getCdkeyExchangeInfo.left_cd_time;
        if (wait > 0) GameHelp.ShowTip(CodeWaits, wait);
        else Net.SendCdKeyExchange(code.Text);
    }

    static void CodeButtonRested(float _) { }
}
