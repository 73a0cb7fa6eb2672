using System.Security.Cryptography;
using System.Text;
using Starstack.Bake;

// Bake ASSETS OUTPUT: turns drawings and notes into the pages and sounds that the game loads. Only what changed is done again.
var (assets, output) = (args[0], args[1]);
Directory.CreateDirectory(output);
string Art(string folder) => Path.Combine(assets, "art", folder);

// A screen draws hundreds of controls, in few steps if they share a page. It shows only a few other pictures, but has to wait
// for the whole pages that they are on, so those are smaller.
const int LargePage = 2048, SmallPage = 1024;

Step[] steps =
[
    Sprites("controls"), Sprites("digits"), Sprites("cast/heroes", SmallPage), Sprites("cast/monsters", SmallPage),
    Sprites("icons", SmallPage, 1.5f), Sprites("places", SmallPage), Sprites("window"),
    new Step("cast", output, [Art("cast/heroes"), Art("cast/faces"), Art("cast/monsters"), Art("cast/effects")], folder =>
        new CastBaker(Art("cast"), folder).Run()),
    .. SoundBaker.Steps(Path.Combine(assets, "sound"), Path.Combine(output, "..", "sound")),
];

using var turn = TakeTurn(Path.GetFullPath(output));
try
{
    NameClashes.Refuse(assets);
    // Most of these are read only by the game, and a mistake could leave it with nothing to show.
    foreach (var file in Directory.GetFiles(Art(""), "*.json", SearchOption.AllDirectories)) Source.ReadJson(file);

    var font = Task.Run(() => FontStep.Run(Path.Combine(output, "..", "font")));
    Parallel.ForEach(steps, step => step.Run());
    font.Wait();
    return 0;
}
catch (Exception fault) when (Cause(fault) is InvalidDataException or IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine($"error: {Cause(fault).Message}"); // a mistake in a file, a full disk, or another user's folder
    return 1;
}

// An editor and ./play may bake at once, and would make the same files: one waits for the other.
static Mutex? TakeTurn(string folder)
{
    var name = Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes(folder)));
    Mutex? turn = null;
    try
    {
        turn = new($"starstack-bake-{name}", new NamedWaitHandleOptions { CurrentSessionOnly = false });
        turn.WaitOne();
    }
    catch (Exception fault) when (fault is AbandonedMutexException or IOException or UnauthorizedAccessException)
    {
        // the other was killed, or there is no shared /tmp
    }
    return turn;
}

// Steps run side by side, and some of them do several things at once.
static Exception Cause(Exception fault) => fault is AggregateException all ? all.Flatten().InnerExceptions[0] : fault;

Step Sprites(string folder, int pageSize = LargePage, float scale = 1)
{
    var book = folder.Replace('/', '-');
    return new Step(book, output, [Art(folder)], made => new SpriteBaker(Art(folder), made, book, pageSize, scale).Run());
}
