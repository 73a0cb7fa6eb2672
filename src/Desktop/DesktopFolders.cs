using System.Security.Cryptography;
using System.Text;
using Starstack.Engine;
using Starstack.Server;

namespace Starstack.Desktop;

/// <summary>What the program itself keeps. It lies with the game's saves, so that whoever takes that folder along takes his player along.</summary>
public static class DesktopFolders
{
    const int SecretBytes = 24;

    /// <summary>The folder of who names no other. It is made by the first file that is written there, which can tell why it can't be.</summary>
    public static string Usual => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "starstack-cats");

    /// <summary>
    /// A random name for this installation, the same at every start. Its guest is found by it alone: when it is gone, the store still
    /// knows it.
    /// </summary>
    public static string InstallationId(string saves) =>
        Kept(NameIn(saves), 32, () => GameServer.NameOfGame(StoreIn(saves)) ?? Guid.NewGuid().ToString("N"));

    /// <summary>Where the server keeps its players.</summary>
    public static string StoreIn(string saves) => Path.Combine(saves, "server", "players.db");

    /// <summary>The name of the usual folder's installation, if there is one: it once was that of all others on this machine, too.</summary>
    public static string? UsualId => File.Exists(NameIn(Usual)) ? File.ReadAllText(NameIn(Usual)) : null;

    /// <summary>The file that knows where the window stands.</summary>
    public static string WindowIn(string saves) => Path.Combine(saves, "window");

    static string NameIn(string saves) => Path.Combine(saves, "installation");

    /// <summary>
    /// What game and server sign their talk with. Each folder of saves has its own, so that a server started by itself
    /// knows the games of the same player; the variable STARSTACK_SECRET brings together others.
    /// </summary>
    public static string SecretOf(string saves) => Environment.GetEnvironmentVariable("STARSTACK_SECRET") is { Length: > 0 } given ? given
        : Kept(Path.Combine(saves, "secret"), 2 * SecretBytes, () => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(SecretBytes)));

    /// <summary>A text that is made at the first start: making it each time would hold up the first picture.</summary>
    static string Kept(string file, int length, Func<string> make) => Encoding.ASCII.GetString(WholeFile.Once(file, length, () => Encoding.ASCII.GetBytes(make())));
}
