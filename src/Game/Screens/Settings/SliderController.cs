using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// For a volume's slider: the volume changes when the finger lets go, and is kept. The button next to it mutes for this run
/// only, and remembers the volume.
/// </summary>
public sealed class SliderController : Component
{
    const float Silent = 0.005f;

    public CustomSlider? customSlider;
    public bool isBgMusic = true;

    /// <summary>The buttons shown while the sound is on, and while it is muted.</summary>
    public Button? BgMusicImage, BgMusicCloseImage;

    static SetUpManger Settings => SetUpManger.instance;

    float Volume
    {
        get => isBgMusic ? Settings.BgMusicValue : Settings.soundValue;
        set
        {
            if (isBgMusic) SoundManager.Instance.SetMusicVolume(Settings.BgMusicValue = value);
            else SoundManager.Instance.SetSoundVolume(Settings.soundValue = value);
        }
    }

    /// <summary>The volume before muting; 0 while it is heard.</summary>
    float BeforeMuting
    {
        get => isBgMusic ? Settings.BgMusicLastValue : Settings.soundLastValue;
        set
        {
            if (isBgMusic) Settings.BgMusicLastValue = value;
            else Settings.soundLastValue = value;
        }
    }

    protected override void OnCreated()
    {
        customSlider ??= Object.Get<CustomSlider>();
        customSlider?.onEndDrag.Add(Choose);
        BgMusicImage?.Clicked.Add(Mute);
        BgMusicCloseImage?.Clicked.Add(Unmute);
    }

    protected override void OnShown()
    {
        bool muted = BeforeMuting > Silent;
        customSlider?.SetSilently(muted ? 0 : Volume);
        ShowMuted(muted || Volume < Silent);
    }

    void Choose(float value)
    {
        if (isBgMusic) SoundManager.Instance.EndHushes();
        Volume = value;
        BeforeMuting = 0;
        ShowMuted(value == 0);
        PlayerPrefsUtils.SetFloatPlayerPrefs(isBgMusic ? ConstConfig.BgMusicValue : ConstConfig.soundValue, value);
        Net.SendSettingSetInfo(isBgMusic ? SetUpManger.Music : SetUpManger.Sound, (int)(value * 1000));
    }

    void Mute()
    {
        // When only the music is muted, the tap is still heard.
        if (isBgMusic) GameSound.PlaySound(SoundIds.Back);
        BeforeMuting = Volume;
        Volume = 0;
        customSlider?.SetSilently(0);
        ShowMuted(true);
    }

    void Unmute()
    {
        Volume = BeforeMuting;
        BeforeMuting = 0;
        customSlider?.SetSilently(Volume);
        ShowMuted(false);
        GameSound.PlaySound(SoundIds.Tap);
    }

    void ShowMuted(bool muted)
    {
        if (BgMusicImage != null) BgMusicImage.Object.Active = !muted;
        if (BgMusicCloseImage != null) BgMusicCloseImage.Object.Active = muted;
    }
}
