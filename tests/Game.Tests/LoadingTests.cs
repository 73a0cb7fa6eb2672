using Xunit;

namespace Starstack.Game.Tests;

public sealed class LoadingTests : IDisposable
{
    readonly GameStage game = new();
    readonly List<string> opened = [];
    readonly Dictionary<string, TaskCompletionSource<object?>> reads = [];

    public void Dispose() => game.Dispose();

    AssetHandle Open(string key)
    {
        opened.Add(key);
        return new AssetHandle(key, (reads[key] = new()).Task);
    }

    void Finish(string key, object? result)
    {
        reads[key].SetResult(result);
        game.Run(0.02);
    }

    [Fact]
    public void Assets_of_every_kind_load_by_their_key()
    {
        string[] keys =
        [
            AddressablesLoadPath.GetPrefabPath("prefab/UI/gameLog"), string.Format(AddressablesLoadPath.ParefabUIPath, "prefab/UI/gameLog"),
            AddressablesLoadPath.GetJPGPath("Image/icon/gold"), AddressablesLoadPath.GetSoundPath("sound/coin"),
            string.Format(AddressablesLoadPath.ConfigJsonPath, "item"), "prefab/UI/SpineAni/ginger", AddressablesLoadPath.IconAtlas,
        ];
        var loader = AddressablesLoadManager.instance;
        bool done = false;
        loader.LoadAsyncBatch(keys, () => done = true, false);
        Assert.True(SpinWait.SpinUntil(() =>
        {
            game.Stage.Step();
            return done;
        }, 20_000));
        Assert.Equal(["SceneObject", "SceneObject", "Sprite", "SoundClip", "String", "SkeletonData", "SpriteAtlas"],
            keys.Select(key => loader.GetObject<object>(key)?.GetType().Name));
        Assert.Equal("gold", loader.GetIconSprite("gold")?.Name);

        // From now on, the game uses only what was loaded ahead.
        State.isAsync = true;
        ResManager.Instance.InitRes();
        Assert.Equal("gold", ResManager.Instance.LoadSprite("Image/icon/gold")?.Name);
        Assert.Null(ResManager.Instance.LoadSound("sound/clink"));
    }

    [Fact]
    public void A_missing_figure_is_logged_each_time()
    {
        for (int i = 0; i < 2; i++) Assert.Null(ResManager.Instance.LoadSkeletonDataAsset("nobody"));
        Assert.Equal(2, game.Stage.Log.Errors);
    }

    [Fact]
    public void At_most_twenty_assets_load_at_the_same_time_and_clearing_keeps_persistent_ones()
    {
        var loader = AddressablesLoadManager.instance;
        loader.Open = Open;
        int batches = 0;
        loader.LoadAsyncSingle("kept", null, true);
        loader.LoadAsyncBatch(["a", "a", "b"], () => batches++, false);
        for (int i = 0; i < 20; i++) loader.LoadAsyncSingle($"{i}", null, false);
        Assert.Equal(20, opened.Count);
        Finish("a", null);
        Assert.Equal(21, opened.Count);
        Assert.Equal(0, batches);
        Finish("b", "here");
        Finish("kept", "here");
        Assert.Equal(1, batches);
        loader.Clear();
        Assert.Equal((null, "here"), (loader.GetTextAsset("b"), loader.GetTextAsset("kept")));
    }

    [Fact]
    public void Urgent_loads_come_first_and_slow_ones_are_given_up()
    {
        var manager = AddressablesResManager.Instance;
        manager.Open = Open;
        manager.OnInit();
        var heard = new List<string>();
        for (int i = 0; i < 20; i++) manager.LoadAsyncSingle($"{i}", timeout: 100);
        manager.LoadAsyncSingle("later", priority: AddressablesResManager.LoadPriority.Low);
        manager.LoadAsyncSingle("soon", loaded => heard.Add($"soon {loaded}"), priority: AddressablesResManager.LoadPriority.High);
        manager.LoadAsyncBatch(["1", "soon"], (loaded, errors) => heard.Add($"{loaded.Count} came, {errors.Count} didn't"));
        Finish("0", "here");
        Assert.Equal("soon", opened[^1]);
        manager.LoadAsyncSingle("soon", loaded => heard.Add($"joined {loaded}"));
        Assert.Equal(21, opened.Count);
        Finish("1", "here");
        game.Run(16);
        Assert.Equal(["soon ", "joined ", "1 came, 1 didn't"], heard.Order(StringComparer.Ordinal).Reverse());
        manager.LoadAsyncBatch(["x", "1"], (_, errors) => heard.Add($"without {string.Join(',', errors.Keys)}"));
        Assert.True(manager.CancelLoad("x"));
        Assert.Equal("without x", heard[^1]);
        // A late arrival changes nothing: the asset is loaded again when asked for.
        Finish("soon", "late");
        manager.LoadAsyncSingle("soon");
        Assert.Equal(2, opened.Count(key => key == "soon"));
    }

    [Fact]
    public void Low_memory_unloads_rarely_used_assets_once_until_it_recovers()
    {
        var manager = AddressablesResManager.Instance;
        manager.Open = Open;
        long mebibytes = 0;
        manager.HeapSize = () => mebibytes << 20;
        manager.OnInit();
        var cleanings = new List<string>();
        game.Stage.Log.Written += (text, _, _) =>
        {
            if (text.StartsWith("Cache cleanup", StringComparison.Ordinal)) cleanings.Add($"{mebibytes}: {text}");
        };
        for (int i = 0; i < 10; i++) manager.LoadAsyncSingle($"{i}");
        for (int i = 0; i < 10; i++) Finish($"{i}", "here");
        for (int i = 0; i < 7; i++) manager.GetObject<string>($"{i}");
        foreach (int used in new[] { 85, 70, 86, 50, 87 })
        {
            mebibytes = used;
            game.Run(5);
        }
        Assert.Equal(["85: Cache cleanup completed. Removed 3 assets.", "87: Cache cleanup completed. Removed 2 assets."], cleanings);
        Assert.Equal((null, "here"), (manager.GetObject<string>("8"), manager.GetObject<string>("6")));
    }
}
