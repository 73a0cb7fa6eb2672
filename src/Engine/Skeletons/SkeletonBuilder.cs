using System.Numerics;
using System.Text.Json;

namespace Starstack.Engine;

/// <summary>
/// Compiles one figure from its entry and the entries that its "like" names. If several of them define the same thing,
/// the first one wins: a figure states only what sets it apart.
/// </summary>
sealed class SkeletonBuilder
{
    /// <summary>The joint on the ground that carries all parts except the shadow.</summary>
    const string Whole = "figure";
    const string Shadow = "shadow";

    readonly SkeletonLibrary library;
    readonly string name;
    readonly List<Source> sources = [];
    readonly Dictionary<string, Joint> joints = [];
    readonly List<string> order = [];

    /// <param name="Size">How much larger the figure is than those that the entry was written for.</param>
    readonly record struct Source(JsonElement Entry, float Size);

    sealed record Joint(string? Under, Vector2 At, string? Bend);

    public SkeletonBuilder(SkeletonLibrary library, string name, JsonElement entry)
    {
        this.library = library;
        this.name = name;
        Follow(entry, 1);
    }

    void Follow(JsonElement entry, float size)
    {
        if (sources.Count > 50) throw Fault("\"like\" leads back to the figure itself");
        sources.Add(new Source(entry, size));
        if (entry.TryGetProperty("size", out var larger)) size *= larger.GetSingle();
        if (!entry.TryGetProperty("like", out var models)) return;
        foreach (var model in models.EnumerateArray())
            Follow(library.Entry(model.GetString()!) ?? throw Fault($"\"like\" names \"{model}\", which doesn't exist"), size);
    }

    public SkeletonData Build()
    {
        ReadJoints();
        var slots = ReadSlots();
        var bones =
            order.Select(n => new Bone(n, order.IndexOf(ParentOf(n) ?? ""),
                joints[n].At - (ParentOf(n) is { } p ? joints[p].At : default), BendOf(n, slots)));
        var scale = First("board") is { } board ? new Vector2(board[0].GetSingle(), board[1].GetSingle()) : Vector2.One;
        return new SkeletonData(name, [.. bones], slots, ReadAnimations(slots), ReadAim(), scale);
    }

    JsonElement? First(string property)
    {
        foreach (var source in sources)
            if (source.Entry.TryGetProperty(property, out var found)) return found;
        return null;
    }

    void ReadJoints()
    {
        joints[Whole] = new Joint(null, default, null);
        var described = new Dictionary<string, Dictionary<string, JsonElement>>();
        foreach (var source in sources)
            if (source.Entry.TryGetProperty("bones", out var bones))
                foreach (var bone in bones.EnumerateObject())
                {
                    if (!described.TryGetValue(bone.Name, out var all)) described[bone.Name] = all = [];
                    foreach (var property in bone.Value.EnumerateObject()) all.TryAdd(property.Name, property.Value);
                }
        // Ignores what models say about parts that this figure lacks.
        foreach (var (bone, all) in described)
            if (all.TryGetValue("at", out var at))
                joints[bone] = new Joint(all.TryGetValue("under", out var under) ? under.GetString() : null, Point(at),
                    all.TryGetValue("bend", out var bend) ? bend.GetString() : null);
        foreach (var bone in joints.Keys) AddWithParents(bone, 0);
    }

    /// <summary>Puts parents before their children.</summary>
    void AddWithParents(string bone, int depth)
    {
        if (order.Contains(bone)) return;
        if (depth > joints.Count) throw Fault($"the bone \"{bone}\" is under itself");
        if (ParentOf(bone) is { } parent) AddWithParents(parent, depth + 1);
        order.Add(bone);
    }

    string? ParentOf(string bone) =>
        bone is Whole or Shadow ? null
        : joints[bone].Under is { } under && joints.ContainsKey(under) ? under
        : Whole;

    Slot[] ReadSlots()
    {
        if (First("slots") is not { } slots) return [];
        return [.. slots.EnumerateArray().Select(slot =>
        {
            string bone = slot.GetProperty("bone").GetString()!;
            var looks = slot.GetProperty("looks").EnumerateObject().Select(look => ReadLook(look, joints[bone].At));
            return new Slot(bone, order.IndexOf(bone), [.. looks], bone == Shadow);
        })];
    }

    Look ReadLook(JsonProperty look, Vector2 joint)
    {
        var rect = look.Value.GetProperty("rect");
        return new Look(look.Name,
            new RectF(rect[0].GetSingle() - joint.X, rect[1].GetSingle() - joint.Y, rect[2].GetSingle(), rect[3].GetSingle()),
            look.Value.GetProperty("margin").GetSingle(), ReadPart(look.Value.GetProperty("large")),
            ReadPart(look.Value.GetProperty("small")));
    }

    PagePart ReadPart(JsonElement part)
    {
        var page = library.Pages[part[0].GetInt32()];
        float width = page.Width, height = page.Height;
        return new PagePart(page, new RectF(part[1].GetSingle() / width, part[2].GetSingle() / height, part[3].GetSingle() / width,
            part[4].GetSingle() / height));
    }

    Bend? BendOf(string bone, Slot[] slots)
    {
        Vector2 along = joints[bone].Bend switch
        {
            null or "" => default,
            "up" => new(0, -1),
            "down" => new(0, 1),
            "left" => new(-1, 0),
            "right" => new(1, 0),
            var other => throw Fault($"the bone \"{bone}\" can bend up, down, left or right, not \"{other}\""),
        };
        if (along == default) return null;
        var ends = slots.Where(s => s.Name == bone).SelectMany(s => s.Looks)
            .Select(l => Math.Max(Vector2.Dot(l.Rect.Min, along), Vector2.Dot(l.Rect.Max, along)));
        float length = ends.DefaultIfEmpty(0).Max();
        return length > 1 ? new Bend(along, length) : null;
    }

    Aim? ReadAim()
    {
        if (First("target") is not { } target) return null;
        var shares = target.GetProperty("bones").EnumerateObject()
            .Where(b => order.Contains(b.Name)).Select(b => (order.IndexOf(b.Name), b.Value.GetSingle()));
        return new Aim(Point(target.GetProperty("at")), [.. shares]);
    }

    SkeletonAnimation[] ReadAnimations(Slot[] slots)
    {
        // The last model's animations come first, and the first of those is what the figure does by itself.
        var names = sources.AsEnumerable().Reverse().SelectMany(Animations).Select(a => a.Name).Distinct();
        return [.. names.Select(n => ReadAnimation(n, slots))];
    }

    static IEnumerable<JsonProperty> Animations(Source source) =>
        source.Entry.TryGetProperty("animations", out var all) ? all.EnumerateObject() : [];

    /// <summary>One entry's part of an animation, and the time that its keys refer to. Listed in the order of the sources.</summary>
    readonly record struct Version(JsonElement Entry, float Size, float Time);

    SkeletonAnimation ReadAnimation(string animation, Slot[] slots)
    {
        var versions = new List<Version>();
        float time = 0;
        // An entry without a time refines its model's animation and uses that one's time.
        foreach (var source in sources.AsEnumerable().Reverse())
            foreach (var found in Animations(source).Where(a => a.Name == animation))
            {
                if (found.Value.TryGetProperty("time", out var own)) time = own.GetSingle();
                if (time <= 0) throw Fault($"the animation \"{animation}\" needs a time above 0");
                versions.Insert(0, new Version(found.Value, source.Size, time));
            }

        bool Is(string property) =>
            versions.Find(v => v.Entry.TryGetProperty(property, out _)).Entry is { ValueKind: JsonValueKind.Object } entry
            && entry.GetProperty(property).GetBoolean();
        return new SkeletonAnimation(animation, time, ReadTracks(versions, time, Is("loop"), slots), ReadEvents(versions, time),
            Is("roams"), Is("aims"));
    }

    PoseTrack[] ReadTracks(List<Version> versions, float time, bool loops, Slot[] slots)
    {
        var taken = new HashSet<int>();
        var tracks = new List<PoseTrack>();
        foreach (var version in versions)
        {
            if (!version.Entry.TryGetProperty("bones", out var bones)) continue;
            foreach (var bone in bones.EnumerateObject().Where(b => joints.ContainsKey(b.Name)))
                foreach (var channel in bone.Value.EnumerateObject())
                    foreach (var (target, value) in Targets(bone.Name, channel.Name, slots, version.Size))
                        // An empty list drops the model's.
                        if (taken.Add(target) && channel.Value.GetArrayLength() > 0)
                            tracks.Add(new PoseTrack(target,
                                [.. channel.Value.EnumerateArray().Select(k => ReadKey(k, value, time / version.Time))], loops));
        }
        return [.. tracks];
    }

    static KeyEvent[] ReadEvents(List<Version> versions, float time)
    {
        foreach (var version in versions)
            if (version.Entry.TryGetProperty("events", out var events))
                return [.. events.EnumerateArray()
                    .Select(e => new KeyEvent(e[0].GetDouble() * time / version.Time, e[1].GetString()!)).OrderBy(e => e.Time)];
        return [];
    }

    /// <summary>The numbers of the pose that a channel moves, each with the way to read it from a key.</summary>
    IEnumerable<(int Target, Func<JsonElement, float> Value)> Targets(string bone, string channel, Slot[] slots, float size)
    {
        static Func<JsonElement, float> Nth(int n, float factor = 1) => k => k[n].GetSingle() * factor;
        int first = order.IndexOf(bone) * Bone.Channels;
        return channel switch
        {
            "turn" => [(first + Bone.Turn, Nth(1))],
            "bend" => [(first + Bone.Curl, Nth(1))],
            "move" => [(first + Bone.MoveX, Nth(1, size)), (first + Bone.MoveY, Nth(2, size))],
            "scale" => [(first + Bone.ScaleX, Nth(1)),
                (first + Bone.ScaleY, k => k[k.GetArrayLength() > 2 && k[2].ValueKind == JsonValueKind.Number ? 2 : 1].GetSingle())],
            "fade" => OnSlots(Slot.Fade, _ => Nth(1)),
            "show" => OnSlots(Slot.Shown, slot => k => LookOf(slot, k[1].GetString()!)),
            _ => throw Fault($"the bone \"{bone}\" can turn, bend, move, scale, fade or show, not \"{channel}\""),
        };

        IEnumerable<(int, Func<JsonElement, float>)> OnSlots(int number, Func<Slot, Func<JsonElement, float>> value) =>
            Enumerable.Range(0, slots.Length).Where(i => slots[i].Name == bone)
                .Select(i => (order.Count * Bone.Channels + i * Slot.Channels + number, value(slots[i])));
    }

    float LookOf(Slot slot, string look)
    {
        int found = Array.FindIndex(slot.Looks, l => l.Name == look);
        return found >= 0 ? found : throw Fault($"the bone \"{slot.Name}\" has no look \"{look}\" to show");
    }

    PoseKey ReadKey(JsonElement key, Func<JsonElement, float> value, float stretch)
    {
        var last = key[key.GetArrayLength() - 1];
        // Pictures change at their key; keys with numbers may end with a word for the way to the next one.
        var way = last.ValueKind != JsonValueKind.String ? KeyWay.Smooth
            : key[1].ValueKind == JsonValueKind.String ? KeyWay.Hold
            : WayOf(last.GetString()!);
        return new PoseKey(key[0].GetSingle() * stretch, value(key), way);
    }

    KeyWay WayOf(string word) =>
        Enum.TryParse<KeyWay>(word, true, out var way)
            ? way
            : throw Fault($"a key can't end with \"{word}\"; use one of {string.Join(", ", Enum.GetNames<KeyWay>()).ToLowerInvariant()}");

    static Vector2 Point(JsonElement pair) => new(pair[0].GetSingle(), pair[1].GetSingle());

    InvalidDataException Fault(string what) => new(what);
}
