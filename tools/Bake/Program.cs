using Starstack.Bake;

// Bake ASSETS OUTPUT: turns drawings and notes into the pages and sounds that the game loads. Only what changed is done again.
var (assets, output) = (args[0], args[1]);
Directory.CreateDirectory(output);
string Art(string folder) => Path.Combine(assets, "art", folder);

NameClashes.Refuse(assets);
Step[] steps =
[
    Sprites("controls"), Sprites("icons", 1.5f), Sprites("digits"), Sprites("places"),
    Sprites("cast/heroes"), Sprites("cast/monsters"),
    new Step("cast", output, [Art("cast/heroes"), Art("cast/faces"), Art("cast/monsters"), Art("cast/effects")], () => new CastBaker(Art("cast"), output).Run()),
    .. SoundBaker.Steps(Path.Combine(assets, "sound"), Path.Combine(output, "..", "sound")),
];
var font = Task.Run(() => FontStep.Run(Path.Combine(output, "..", "font")));
Parallel.ForEach(steps, step => step.Run());
font.Wait();

Step Sprites(string folder, float scale = 1)
{
    var book = folder.Replace('/', '-');
    return new Step(book, output, [Art(folder)], () => new SpriteBaker(Art(folder), output, book, scale).Run());
}
