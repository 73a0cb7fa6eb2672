using Starstack.Bake;

// Bake ASSETS OUTPUT: turns drawings and notes into the pages and sounds that the game loads. Only what changed is done again.
var (assets, output) = (args[0], args[1]);
Directory.CreateDirectory(output);
string Art(string folder) => Path.Combine(assets, "art", folder);

// A screen draws controls by the hundred, in few steps when they share a page. Of other pictures it shows some, and the
// first one waits for all their pages.
const int LargePage = 2048, SmallPage = 1024;

NameClashes.Refuse(assets);
Step[] steps =
[
    Sprites("controls"), Sprites("digits"), Sprites("cast/heroes", SmallPage), Sprites("cast/monsters", SmallPage),
    Sprites("icons", SmallPage, 1.5f), Sprites("places", SmallPage), Sprites("window"),
    new Step("cast", output, [Art("cast/heroes"), Art("cast/faces"), Art("cast/monsters"), Art("cast/effects")], folder => new CastBaker(Art("cast"), folder).Run()),
    .. SoundBaker.Steps(Path.Combine(assets, "sound"), Path.Combine(output, "..", "sound")),
];
var font = Task.Run(() => FontStep.Run(Path.Combine(output, "..", "font")));
try
{
    Parallel.ForEach(steps, step => step.Run());
    font.Wait();
    return 0;
}
catch (AggregateException all) when (all.InnerExceptions[0] is IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(all.InnerExceptions[0].Message); // a full disk, or somebody else's folder
    return 1;
}

Step Sprites(string folder, int pageSize = LargePage, float scale = 1)
{
    var book = folder.Replace('/', '-');
    return new Step(book, output, [Art(folder)], made => new SpriteBaker(Art(folder), made, book, pageSize, scale).Run());
}
