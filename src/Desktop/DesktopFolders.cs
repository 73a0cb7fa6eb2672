using System.Security.Cryptography;
using System.Text;
using Starstack.Engine;
using Starstack.Server;

namespace Starstack.Desktop;

/// <summary>The program's own files. They are kept with the game's saves, so moving that folder moves the player, too.</summary>
public static class DesktopFolders
{
    const int SecretBytes = 24;

    /// <summary>The default folder. It isn't created here but with the first file written there, where a failure can be reported.</summary>
    public static string Usual => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "starstack-cats");

    /// <summary>
    /// A random name for this installation, the same at every start. The server knows the guest by it. If its
    /// file is lost, the name is read from the store, as long as there is only one guest.
    /// </summary>
    public static string InstallationId(string saves) =>
        ReadOrMake(NameIn(saves), 32, () => GameServer.DeviceOfOnlyGuest(StoreIn(saves)) ?? Guid.NewGuid().ToString("N"));

    /// <summary>Where the server keeps its players.</summary>
    public static string StoreIn(string saves) => Path.Combine(saves, "server", "players.db");

    /// <summary>The installation name in the default folder, if any. All save folders on this machine used to share it.</summary>
    public static string? UsualId => File.Exists(NameIn(Usual)) ? File.ReadAllText(NameIn(Usual)) : null;

    /// <summary>The file with the window's place.</summary>
    public static string WindowIn(string saves) => Path.Combine(saves, "window");

    static string NameIn(string saves) => Path.Combine(saves, "installation");

    /// <summary>
    /// The secret with which game and server sign their messages. It is kept in the save folder, so that a server started separately
    /// with the same folder accepts the game; the variable STARSTACK_SECRET connects games and servers with different folders.
    /// </summary>
    public static string SecretOf(string saves) => Environment.GetEnvironmentVariable("STARSTACK_SECRET") is { Length: > 0 } given ? given
        : ReadOrMake(Path.Combine(saves, "secret"), 2 * SecretBytes, () =>
            Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(SecretBytes)));

    /// <summary>The text in a file. It is only made if missing, since making it delays the first picture.</summary>
    static string ReadOrMake(string file, int length, Func<string> make) =>
        Encoding.ASCII.GetString(WholeFile.Once(file, length, () => Encoding.ASCII.GetBytes(make())));
}
