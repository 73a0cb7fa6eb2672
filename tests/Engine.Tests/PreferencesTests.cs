using System.Globalization;
using Xunit;

namespace Starstack.Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("starstack-preferences-").FullName;

    string FileText => File.ReadAllText(Path.Combine(folder, "preferences.json"));

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>The first program to need the file writes it as a whole: one killed while writing must not lock its player out.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("cut sh")]
    public void A_permanent_file_is_made_once(string? left)
    {
        var file = Path.Combine(folder, "key");
        if (left != null)
        {
            Directory.CreateDirectory(folder);
            File.WriteAllText(file, left);
            Assert.Equal(Bytes(7), WholeFile.Once(file, 16, () => Bytes(7)));
        }
        var seen = new byte[8][];
        Parallel.For(0, seen.Length, new() { MaxDegreeOfParallelism = seen.Length }, i =>
            seen[i] = WholeFile.Once(file, 16, () => Bytes((byte)i)));
        Assert.All(seen, one => Assert.Equal(seen[0], one));
        Assert.Equal(seen[0], File.ReadAllBytes(file));
        Assert.Equal([file], Directory.GetFiles(folder));

        static byte[] Bytes(byte value) => Enumerable.Repeat(value, 16).ToArray();
    }

    [Fact]
    public void A_change_is_on_disk_a_second_later_even_if_the_program_is_killed()
    {
        var stage = new Stage(new StageSettings { Assets = ".", SaveFolder = folder });
        stage.Preferences.Set("volume", 0.5f);
        stage.Preferences.Set("times", -3);
        for (int i = 0; i < 12; i++) stage.Step(0.1);
        // A text set by SetSoon is saved in the next step, together with all changes that are still waiting to be saved.
        stage.Preferences.Set("times", -4);
        stage.Preferences.SetSoon("round", () => "3");
        stage.Step();
        stage.Preferences.Set("volume", 0.1f);
        stage.Kill();
        var kept = new Preferences(folder);
        Assert.Equal((0.5f, -4, 3, "", 0),
            (kept.GetFloat("volume"), kept.GetInt("times"), kept.GetInt("round"), kept.GetText("none"), kept.GetInt("none")));
    }

    /// <summary>A disk takes its time, and then fails. The game goes on, and the newest text is there once the disk works again.</summary>
    [Fact]
    public void No_frame_waits_for_the_disk()
    {
        var saves = Path.Combine(folder, "saves");
        File.WriteAllText(saves, "in the way");
        using ManualResetEventSlim asked = new(), answers = new();
        bool inTime = false;
        using var stage = new Stage(new StageSettings { Assets = ".", SaveFolder = saves });
        stage.Log.Output = null;
        stage.Log.Written += (_, _, _) =>
        {
            asked.Set();
            inTime = answers.Wait(TimeSpan.FromSeconds(20));
        };
        for (int round = 1; round <= 3; round++)
        {
            stage.Preferences.SetSoon("round", () => $"{round}");
            stage.Step();
            asked.Wait(TestContext.Current.CancellationToken);
        }
        answers.Set();
        stage.Preferences.Save();
        Assert.Equal((true, 1), (inTime, stage.Log.Errors));

        File.Delete(saves);
        for (int i = 0; i < 12; i++) stage.Step(0.1);
        stage.Kill();
        Assert.Equal(3, new Preferences(saves).GetInt("round"));
    }

    [Fact]
    public void Programs_that_write_the_same_file_leave_it_whole()
    {
        var file = Path.Combine(folder, "shared");
        var left = file + ".1.draft"; // by one that was killed
        File.WriteAllText(left, "cut sh");
        File.SetLastWriteTimeUtc(left, DateTime.UtcNow.AddDays(-1));
        Parallel.For(0, 100, i => WholeFile.Write(file, new string((char)('a' + i % 26), 100_000)));
        var text = File.ReadAllText(file);
        Assert.Equal(new string(text[0], 100_000), text);
        Assert.Equal([file], Directory.GetFiles(folder));
    }

    [Fact]
    public void A_failing_preference_stops_neither_the_game_nor_others()
    {
        using var stage = new Stage(new StageSettings { Assets = ".", SaveFolder = folder });
        stage.Log.Output = null;
        stage.Preferences.SetSoon("broken", () => throw new InvalidOperationException());
        stage.Preferences.SetSoon("whole", () => "kept");
        for (int i = 0; i < 2; i++) stage.Step();
        stage.Preferences.Save();
        Assert.Equal(("kept", "", 1),
            (new Preferences(folder).GetText("whole"), new Preferences(folder).GetText("broken"), stage.Log.Errors));
    }

    [Fact]
    public void Numbers_are_the_same_under_any_locale()
    {
        var before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture =
            new CultureInfo("") { NumberFormat = { NumberDecimalSeparator = ",", NumberGroupSeparator = ".", NegativeSign = "~" } };
        var preferences = new Preferences(folder);
        preferences.Set("half", -0.5f);
        preferences.Set("less", -7);
        CultureInfo.CurrentCulture = before;
        Assert.Equal(("-0.5", "-7", -0.5f), (preferences.GetText("half"), preferences.GetText("less"), preferences.GetFloat("half")));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"volume\":")]
    [InlineData("[1]")]
    public void A_broken_file_is_put_aside_and_the_game_starts(string text)
    {
        File.WriteAllText(Path.Combine(folder, "preferences.json"), text);
        File.WriteAllText(Path.Combine(folder, "preferences.json.broken"), "an older one");
        var faults = new List<string>();
        var preferences = new Preferences(folder, faults.Add);
        Assert.Single(faults);
        preferences.Set("volume", 1);
        preferences.Save();
        Assert.Equal(1, new Preferences(folder).GetInt("volume"));
        Assert.Equal(text, File.ReadAllText(Path.Combine(folder, "preferences.json.broken")));
    }

    [Fact]
    public void Secrets_are_unreadable_in_the_file_and_useless_without_the_key()
    {
        var preferences = new Preferences(folder);
        preferences.SetSecret("token", "meow-1234");
        preferences.Save();
        Assert.DoesNotContain("meow", FileText);
        Assert.Equal("meow-1234", new Preferences(folder).GetSecret("token"));
        File.Delete(Path.Combine(folder, "preferences.key"));
        Assert.Equal("", new Preferences(folder).GetSecret("token"));
        preferences.SetSecret("token", "");
        Assert.Equal("", preferences.GetSecret("token"));
    }
}
