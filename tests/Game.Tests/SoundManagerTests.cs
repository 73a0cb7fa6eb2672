using Starstack.Engine;
using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class SoundManagerTests : IDisposable
{
    readonly GameStage game = new();

    public SoundManagerTests()
    {
        TableSet.Current.Load<sound>();
        Sounds.OnInit();
        game.Run(0.1);
    }

    public void Dispose() => game.Dispose();

    static SoundManager Sounds => SoundManager.Instance;

    /// <summary>What plays now, with its volume.</summary>
    static (string Name, float Volume)[] Playing =>
        [.. Sounds.Object.GetAllInChildren<SoundSource>().Where(s => s.IsPlaying).Select(s => (s.Clip!.Name, MathF.Round(s.Volume, 3)))];

    [Fact]
    public void Music_changes_only_for_another_piece_and_the_last_request_wins()
    {
        GameSound.PlayMusic("sunbeam", 0.5f);
        GameSound.PlayMusic("pillow-fight", 0.4f);
        Assert.Empty(Playing);
        game.Run(0.1);
        Assert.Equal([("pillow-fight", 0.4f)], Playing);
        GameSound.PlayMusic("pillow-fight", 1);
        game.Run(0.1);
        Assert.Equal([("pillow-fight", 0.4f)], Playing);
        // Music whose clip is already loaded begins at once, on a fresh source, too.
        Sounds.OnInit();
        GameSound.PlayMusic("pillow-fight", 1);
        Assert.Equal([("pillow-fight", 1)], Playing);
        // The last request replaces one from earlier in the frame that is still loading.
        GameSound.PlayMusic("breakfast-is-served", 1);
        GameSound.PlayMusic("sunbeam", 1);
        game.Run(0.1);
        Assert.Equal([("sunbeam", 1)], Playing);
        GameSound.PlayMusic("pillow-fight", 1);
        GameSound.PlayMusic("sunbeam", 1, isPause: true);
        game.Run(0.1);
        Assert.Empty(Playing);
        Sounds.ContinuePlayeMusic();
        Assert.Equal([("sunbeam", 1)], Playing);
    }

    [Fact]
    public void A_boss_announcement_falls_silent_when_its_screen_closes()
    {
        GameUIManager.Open(UIModule.LevelBossTip);
        game.Run(0.5);
        Assert.NotEmpty(Playing);
        GameUIManager.Close(UIModule.LevelBossTip);
        game.Run(2);
        Assert.Empty(Playing);
    }

    [Theory]
    [InlineData("sunbeam")]
    [InlineData("pillow-fight")]
    public void A_jingle_ends_when_music_continues_or_begins(string next)
    {
        GameSound.PlayMusic("sunbeam", 1);
        game.Run(0.1);
        GameSound.PlayOutcome(won: true);
        game.Run(0.5);
        Assert.Equal(["victory"], Playing.Select(p => p.Name));
        if (next == "sunbeam") Sounds.ContinuePlayeMusic();
        else GameSound.PlayMusic(next, 1);
        game.Run(0.5);
        Assert.Equal([next], Playing.Select(p => p.Name));
    }

    [Fact]
    public void Effects_follow_the_volume_and_can_be_cancelled_before_their_clip_is_loaded()
    {
        SetUpManger.instance.soundValue = 0.5f;
        GameSound.PlaySound("victory");
        Sounds.PlaySoundById("victory", false, 1);
        foreach (var id in (string[])["2004", "2004", "2004"]) Sounds.PlaySoundById(id, false, 1);
        Sounds.StopSoundById("2004");
        Assert.Empty(Playing);
        game.Run(0.1);
        Assert.Equal([("victory", 0.5f), ("victory", 0.5f)], Playing);
        // A sound that already plays uses the same source again.
        Sounds.PlaySoundById("2004", false, 1);
        Assert.Equal(2, Playing.Length);
        GameSound.PlaySound("2005");
        game.Run(0.1);
        Assert.Contains(("heartbeat", 0.25f), Playing);
        Sounds.StopSound("victory", isFadeOut: true);
        game.Run(0.3);
        Assert.Equal(["heartbeat"], Playing.Select(p => p.Name));
        Sounds.PlaySoundById("2006", false, 0, isFadeIn: true);
        game.Run(0.4);
        Assert.Contains(("defeat", 1), Playing);
    }

    [Fact]
    public void An_effect_played_again_is_equally_loud()
    {
        game.Stage.Sound.Heard = true;
        SetUpManger.instance.soundValue = 0.5f;
        var heard = new float[SoundMixer.Rate * 2 * 3];
        // The device is far ahead of the game: each is heard to its end before the next begins.
        float Loudest()
        {
            GameSound.PlaySound("2004");
            game.Run(0.02);
            game.Stage.Sound.Mix(heard);
            return heard.Max();
        }
        float alone = Loudest();
        Assert.InRange(alone, 0.01f, 1);
        Assert.Equal(alone, Loudest(), 4);
        Assert.Single(Playing);
    }

    [Fact]
    public void A_sound_that_still_rings_keeps_its_volume_when_another_begins()
    {
        game.Stage.Sound.Heard = true;
        Sounds.PlaySoundById("2004", false, 0.3f);
        game.Run(2);
        Sounds.PlaySoundById("2004", false, 1);
        game.Run(Sounds.ReturnClips("2004")!.Length - 1.9);
        Assert.Empty(Playing);
        // A silent one: if they shared a volume, the first would fall silent, too.
        Sounds.PlaySoundById("2005", false, 0);
        game.Run(0.1);
        var heard = new float[SoundMixer.Rate];
        game.Stage.Sound.Mix(heard);
        Assert.InRange(heard[(heard.Length / 2)..].Max(), 0.1f, 1);
    }

    [Fact]
    public void Music_follows_the_softest_hush_until_that_ends()
    {
        GameSound.PlayMusic("sunbeam", 0.8f);
        game.Run(0.1);
        Sounds.HushMusic("banner", 0.25f);
        Sounds.HushMusic("pause", 0.5f);
        Assert.Equal([("sunbeam", 0.2f)], Playing);
        Sounds.EndHush("banner");
        Assert.Equal([("sunbeam", 0.4f)], Playing);
        // Neither the player's own choice nor other music ends it.
        Sounds.SetMusicVolume(0.6f);
        Assert.Equal([("sunbeam", 0.3f)], Playing);
        GameSound.PlayMusic("pillow-fight", 1);
        game.Run(0.1);
        Assert.Equal([("pillow-fight", 0.5f)], Playing);
        Sounds.EndHush("pause");
        Assert.Equal([("pillow-fight", 1)], Playing);
    }

    [Fact]
    public void A_tap_makes_a_sound_unless_a_list_is_scrolling_fast()
    {
        var layer = game.Stage.Find("UIMainLayer");
        var list = new SceneObject("list", layer);
        list.Box.Size = new(400, 400);
        var content = new SceneObject("content", list);
        content.Box.Size = new(400, 9000);
        var area = list.Add<ScrollArea>();
        list.Add<SliderSound>();
        // Another list at rest makes no difference.
        list.Copy(layer);
        content.Add<Image>();
        var button = new SceneObject("button", layer);
        (button.Box.Size, button.Box.Anchored) = (new(100, 100), new(300, 0));
        button.Add<Image>();
        game.Tap(button);
        Assert.Equal(["tap"], Playing.Select(p => p.Name));
        game.Run(1);
        area.Velocity = new(0, 3000);
        game.Tap(button);
        Assert.InRange(area.Velocity.Y, 1000, 3000);
        Assert.Empty(Playing);
        // The list is about to come to rest.
        area.Velocity = new(0, 100);
        game.Run(0.1);
        game.Tap(button);
        Assert.Equal(["tap"], Playing.Select(p => p.Name));
        game.Run(1);
        // A careful drag is no tap.
        var at = GameStage.Middle(list);
        game.Drag(at, at with { Y = at.Y + 20 });
        Assert.Empty(Playing);
        area.Velocity = new(0, 3000);
        game.Run(0.1);
        // The list's screen is closed while it scrolls.
        list.Active = false;
        game.Tap(button);
        Assert.Equal(["tap"], Playing.Select(p => p.Name));
        game.Run(1);
        // A node that hides itself was still pressed.
        button.Add<Button>().Clicked.Add(() => button.Active = false);
        game.Tap(button);
        Assert.Equal(["tap"], Playing.Select(p => p.Name));
    }
}
