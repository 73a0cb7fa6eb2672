using System.ComponentModel;
using System.Diagnostics;
using Starstack.Engine;

namespace Starstack.Bake;

/// <summary>Fetches the game's font through npm, once. It isn't part of the project; without it the game uses the system's fonts.</summary>
static class FontStep
{
    const string Package = "@expo-google-fonts/chiron-goround-tc@0.4.2";
    const string File = "package/800ExtraBold/ChironGoRoundTC_800ExtraBold.ttf";
    const string Licence = "package/LICENSE_FONT";
    const long Size = 27_377_720;

    static readonly string npm = OperatingSystem.IsWindows() ? "npm.cmd" : "npm";

    public static void Run(string folder)
    {
        // Anyone who passes the font on must include its licence.
        string font = Path.Combine(folder, "game.ttf"), licence = Path.Combine(folder, "LICENSE"), missed = folder + ".missed";
        bool whole = new FileInfo(font) is { Exists: true, Length: Size };
        if (whole && System.IO.File.Exists(licence)) return;
        Directory.CreateDirectory(folder);
        if (!whole) System.IO.File.Delete(font); // a truncated one draws boxes
        // Builds that can't reach the registry would wait each time: npm tries once an hour, for ten seconds.
        if (DateTime.UtcNow - System.IO.File.GetLastWriteTimeUtc(missed) < TimeSpan.FromHours(1)) return;
        var scratch = Directory.CreateTempSubdirectory("starstack-font").FullName;
        try
        {
            System.IO.File.Create(font + ".new", 1, FileOptions.DeleteOnClose).Dispose(); // a write test, before fetching 100 MB
            Call(npm, scratch, "--version");
            Console.WriteLine("fetching the game's font, 100 MB");
            Call(npm, scratch, "pack", "--silent", "--fetch-retries=0", "--fetch-timeout=10000", Package);
            Call("tar", scratch, "xzf", Directory.GetFiles(scratch, "*.tgz").Single(), File, Licence);
            System.IO.File.Copy(Path.Combine(scratch, Licence), licence, overwrite: true);
            // Moved in one step: an interrupted run leaves no partial font.
            System.IO.File.Copy(Path.Combine(scratch, File), font + ".new", overwrite: true);
            WholeFile.Retry(() => System.IO.File.Move(font + ".new", font, overwrite: true));
        }
        catch (Win32Exception) { } // there is no npm
        catch (Exception problem)
        {
            Console.WriteLine($"the font can't be fetched now ({problem.Message}): the game uses one of the system's instead");
            if (problem is InvalidOperationException) System.IO.File.WriteAllText(missed, "");
        }
        finally
        {
            try
            {
                WholeFile.Retry(() => Directory.Delete(scratch, recursive: true));
            }
            catch (Exception held) when (held is IOException or UnauthorizedAccessException) { } // a virus scanner still reads the archive
        }
    }

    static void Call(string program, string folder, params string[] arguments)
    {
        using var process =
            Process.Start(new ProcessStartInfo(program, arguments) { WorkingDirectory = folder, RedirectStandardOutput = true })!;
        process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        if (process.ExitCode != 0) throw new InvalidOperationException($"{program} failed with exit code {process.ExitCode}");
    }
}
