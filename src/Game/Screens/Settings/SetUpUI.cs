using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The settings: volumes, switches, account, language and gift codes.</summary>
public sealed partial class SetUpUI : BasePannel
{
    const int NoCode = 6043, CodeWaits = 6047, Copied = 4506, DeleteCatExplained = 4214, CodeButtonRests = 404;

    /// <summary>A switch with the setting that it changes.</summary>
    static readonly (string Path, int Key, Func<SetUpManger, bool> IsOn)[] Switches =
    [
        ("bg3/tiLiToggle/tiLiOpenToggle", SetUpManger.MaxEnergy, settings => settings.isShowMaxEnerg),
        ("bg3/fireSetUpGo/auToFireGo/autoFireToggle/autoFireOpenToggle", SetUpManger.AutoAddCat, settings => settings.isAutoAddCat),
        ("bg3/fireSetUpGo/LessEffectGo/lessEffectToggle/lessEffectiOpenToggle", SetUpManger.LessEffects, settings => settings.isLessEffect),
        ("bg3/fireSetUpGo/showTakeDamageGo/showTakeDamageToggle/showTakeDamageOpenToggle", SetUpManger.Damage, settings => settings.isShowDamage),
    ];

    readonly List<LanguageToggle> languages = [];
    readonly List<Toggle> switches = [];
    SceneObject languagePanel = null!, codePanel = null!, bubblePanel = null!, bubble = null!;
    TextInput code = null!;
    Label uid = null!;
    int codeTimer = -1;

    static SetUpManger Settings => SetUpManger.instance;

    protected override void OnCreated()
    {
        languagePanel = FindGo("SwichLanguangPanel");
        codePanel = FindGo("CdKeyPanel");
        bubblePanel = FindGo("blackBgTip");
        bubble = FindGo("blackBgTip/bg");
        code = FindInputField("CdKeyPanel/bg/msgNode/msgTxt");
        uid = FindTextMeshPro("txtUid");
        foreach (var (path, key, _) in Switches)
        {
            var toggle = FindToggle(path);
            toggle.Changed.Add(on => Settings.Change(key, on ? 1 : 0));
            switches.Add(toggle);
        }
        Press("closeBtn", OnClose);
        Press("blackBg", OnClose);
        Press("txtUid/copyBtn", CopyUid);
        Press("leftBtn", () => UIUtils.OpenLink(GameGlobalVar.instance.privacyPolicyUrl));

        Press("SwichLanguangBtn", OpenLanguages);
        Press("SwichLanguangPanel/blackBg", () => languagePanel.Active = false);
        Press("rightBtn", () => codePanel.Active = true);
        Press("CdKeyPanel/bg/closeBtn", () => codePanel.Active = false);
        Press("CdKeyPanel/bg/disButton", () => codePanel.Active = false);
        Press("CdKeyPanel/bg/sureButton", SendCode);

        Press("blackBgTip", () => bubblePanel.Active = false);
        Explain("bg3/fireSetUpGo/auToFireGo/firebtn", 140, () => setting.Get(SetUpManger.AutoAddCat)?.des_langId);
        Explain("bg3/fireSetUpGo/LessEffectGo/LessEffectbtn", 140, () => setting.Get(SetUpManger.LessEffects)?.des_langId);
        Explain("bg3/fireSetUpGo/showTakeDamageGo/showTakeDamagebtn", 60, () => setting.Get(SetUpManger.Damage)?.des_langId);
        Explain("bg3/fireSetUpGo/deleteCatGo/showTakeDamagebtn", 60, () => DeleteCatExplained);
        InitAccount();
    }

    public override void OnEnable()
    {
        for (int i = 0; i < switches.Count; i++) switches[i].SetSilently(Switches[i].IsOn(Settings));
        // Whoever runs the game decides whether there is such a page.
        SetActive("leftBtn", GameGlobalVar.instance.privacyPolicyUrl.Length > 0);
        uid.Text = $"{PlayerManager.instance.SelfPlayer.roleId}";
        foreach (var panel in new[] { languagePanel, codePanel, bubblePanel }) panel.Active = false;
        ShowAccount();
    }

    void CopyUid()
    {
        ClipboardHelper.Copy(uid.Text);
        TipsManager.instance.ShowTips(Copied);
    }

    /// <summary>A button that says in a bubble beside it what a switch does.</summary>
    void Explain(string path, float aside, Func<int?> text)
    {
        const float above = 155;
        var button = FindGo(path);
        Press(path, () =>
        {
            Say("blackBgTip/bg/setText", text() ?? 0);
            bubblePanel.Active = true;
            bubble.Position = button.Position + new Vector3(aside, above, 0);
            if (bubble.Find("tail") is { } tail) tail.Position = tail.Position with { X = button.Position.X };
        });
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

    void SendCode()
    {
        if (code.Text.Length == 0)
        {
            TipsManager.instance.ShowTips(NoCode);
            return;
        }
        // A second tap before the answer would only waste the next try.
        if (GameTimerManager.instance.IsExists(codeTimer)) return;
        codeTimer = GameTimerManager.instance.DoTimer((sundry.Get(CodeButtonRests)?.parameter.At(0) ?? 0) / 1000f, CodeButtonRested);
        int wait = (int)ServerRequest.instance.getCdkeyExchangeInfo.left_cd_time;
        if (wait > 0) TipsManager.instance.ShowTips(CodeWaits, default, wait);
        else GameNetWork.instance.netLogic.SendCdKeyExchange(code.Text);
    }

    static void CodeButtonRested(float _) { }
}
