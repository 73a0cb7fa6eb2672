using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A setting that is on or off, with a button that explains it: the word "setting-switch" of the templates.</summary>
public sealed class SettingSwitch : ScreenPart
{
    /// <summary>The setting's id, in its table and on the server.</summary>
    public int key;

    /// <summary>The text about a setting that has no row.</summary>
    public int about;

    /// <summary>The bubble that shows this text.</summary>
    public Explanation? explanation;

    Toggle toggle = null!;

    protected override void OnCreated()
    {
        toggle = Object.GetInChildren<Toggle>()!;
        toggle.Changed.Add(on =>
        {
            SetUpManger.instance.Change(key, on ? 1 : 0);
            GameSound.PlaySound(on ? SoundIds.Tap : SoundIds.Back);
        });
        Press("help", () => explanation?.Say(Text(setting.Get(key)?.des_langId ?? about), FindGo("help")));
    }

    protected override void OnShown() => toggle.SetSilently(SetUpManger.instance.IsOn(key));
}
