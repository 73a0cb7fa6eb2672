using System.Numerics;
using System.Text.Json;

namespace Starstack.Engine;

/// <summary>
/// Compiles one figure from its entry and from those that it is like. Whatever several of them say, the nearest one
/// holds: a figure names only what sets it apart.
/// </summary>
sealed class SkeletonBuilder
{
    /// <summary>The joint under all parts but the shadow, on the ground.</summary>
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
        sources.Add(new Source(entry, size));
        if (entry.TryGetProperty("size", out var larger)) size *= larger.GetSingle();
        if (!entry.TryGetProperty("like", out var models)) return;
        foreach (var model in models.EnumerateArray())
            Follow(library.Entry(model.GetString()!) ?? throw Fault($"is like \"{model}\", which doesn't exist"), size);
    }

    public SkeletonData Build()
    {
        ReadJoints();
        var slots = ReadSlots();
        var bones = order.Select(n => new Bone(n, Under(n), joints[n].At - (Under(n) < 0 ? default : joints[order[Under(n)]].At), BendOf(n, slots))).ToArray();
        var scale = First("board") is { } board ? new Vector2(board[0].GetSingle(), board[1].GetSingle()) : Vector2.One;
        return new SkeletonData(name, bones, slots, ReadAnimations(slots), ReadAim(), scale);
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
        var said = new Dictionary<string, Dictionary<string, JsonElement>>();
        foreach (var source in sources)
            if (source.Entry.TryGetProperty("bones", out var bones))
                foreach (var bone in bones.EnumerateObject())
                {
                    if (!said.TryGetValue(bone.Name, out var all)) said[bone.Name] = all = [];
                    foreach (var property in bone.Value.EnumerateObject()) all.TryAdd(property.Name, property.Value);
                }
        // What a model says of parts that this figure lacks does not concern it.
        foreach (var (bone, all) in said)
            if (all.TryGetValue("at", out var at))
                joints[bone] = new Joint(all.TryGetValue("under", out var under) ? under.GetString() : null, Point(at),
                    all.TryGetValue("bend", out var bend) ? bend.GetString() : null);
        foreach (var bone in joints.Keys) Enlist(bone, 0);
    }

    /// <summary>Puts parents before their children.</summary>
    void Enlist(string bone, int depth)
    {
        if (order.Contains(bone)) return;
        if (depth > joints.Count) throw Fault($"hangs \"{bone}\" on itself");
        if (ParentOf(bone) is { } parent) Enlist(parent, depth + 1);
        order.Add(bone);
    }

    string? ParentOf(string bone) =>
        bone is Whole or Shadow ? null : joints[bone].Under is { } under && joints.ContainsKey(under) ? under : Whole;

    int Under(string bone) => ParentOf(bone) is { } parent ? order.IndexOf(parent) : -1;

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
        var page = library.Pages[look.Value.GetProperty("page").GetInt32()];
        JsonElement rect = look.Value.GetProperty("rect"), part = look.Value.GetProperty("part");
        float width = page.Large.Width, height = page.Large.Height;
        return new Look(look.Name,
            new RectF(rect[0].GetSingle() - joint.X, rect[1].GetSingle() - joint.Y, rect[2].GetSingle(), rect[3].GetSingle()),
            new RectF(part[0].GetSingle() / width, part[1].GetSingle() / height, part[2].GetSingle() / width, part[3].GetSingle() / height),
            page);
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
            var other => throw Fault($"bends \"{bone}\" {other}; it can be up, down, left or right"),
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
        // The order is that of the first model: its first animation is what the figure does by itself.
        var names = sources.AsEnumerable().Reverse().SelectMany(Animations).Select(a => a.Name).Distinct();
        return [.. names.Select(n => ReadAnimation(n, slots))];
    }

    static IEnumerable<JsonProperty> Animations(Source source) =>
        source.Entry.TryGetProperty("animations", out var all) ? all.EnumerateObject() : [];

    SkeletonAnimation ReadAnimation(string animation, Slot[] slots)
    {
        var versions = sources.SelectMany(s => Animations(s).Where(a => a.Name == animation).Select(a => (a.Value, s.Size))).ToList();

        // Each version is measured by the time that it names, or by that of the one it refines; all are stretched to the nearest one's.
        var times = new float[versions.Count];
        float time = 0;
        for (int i = versions.Count - 1; i >= 0; i--)
            times[i] = time = versions[i].Value.TryGetProperty("time", out var own) ? own.GetSingle() : time;
        if (time <= 0) throw Fault($"has an animation \"{animation}\" without a time");

        JsonElement? Said(string property) =>
            versions.Select(v => v.Value.TryGetProperty(property, out var found) ? found : (JsonElement?)null).FirstOrDefault(f => f != null);
        bool Is(string property) => Said(property)?.GetBoolean() ?? false;

        bool loops = Is("loop");
        var taken = new HashSet<int>();
        var tracks = new List<PoseTrack>();
        for (int i = 0; i < versions.Count; i++)
        {
            if (!versions[i].Value.TryGetProperty("bones", out var bones)) continue;
            var way = versions[i].Value.TryGetProperty("way", out var said) ? WayOf(said.GetString()!) : KeyWay.Smooth;
            float stretch = times[i] > 0 ? time / times[i] : 1;
            foreach (var bone in bones.EnumerateObject())
            {
                if (!joints.ContainsKey(bone.Name)) continue;
                foreach (var channel in bone.Value.EnumerateObject())
                    foreach (var (target, value) in Targets(bone.Name, channel.Name, slots, versions[i].Size))
                        if (taken.Add(target) && channel.Value.GetArrayLength() > 0)
                            tracks.Add(new PoseTrack(target, [.. channel.Value.EnumerateArray().Select(k => ReadKey(k, value, stretch, way))], loops));
            }
        }

        int eventsFrom = versions.FindIndex(v => v.Value.TryGetProperty("events", out _));
        KeyEvent[] events = eventsFrom < 0 ? [] : [.. versions[eventsFrom].Value.GetProperty("events").EnumerateArray()
            .Select(e => new KeyEvent(e[0].GetDouble() * (times[eventsFrom] > 0 ? time / times[eventsFrom] : 1), e[1].GetString()!)).OrderBy(e => e.Time)];
        return new SkeletonAnimation(animation, time, [.. tracks], events, Is("roams"), Is("aims"));
    }

    /// <summary>The numbers of the pose that a channel moves, each with the way to read it from a key.</summary>
    IEnumerable<(int Target, Func<JsonElement, float> Value)> Targets(string bone, string channel, Slot[] slots, float size)
    {
        int first = order.IndexOf(bone) * Bone.Channels;
        static Func<JsonElement, float> Nth(int n, float factor = 1) => k => k[n].GetSingle() * factor;
        switch (channel)
        {
            case "turn": return [(first + Bone.Turn, Nth(1))];
            case "bend": return [(first + Bone.Curl, Nth(1))];
            case "move": return [(first + Bone.MoveX, Nth(1, size)), (first + Bone.MoveY, Nth(2, size))];
            case "scale": return [(first + Bone.ScaleX, Nth(1)), (first + Bone.ScaleY, k => k.GetArrayLength() > 2 && k[2].ValueKind == JsonValueKind.Number ? k[2].GetSingle() : k[1].GetSingle())];
        }
        int offset = channel switch { "fade" => Slot.Fade, "show" => Slot.Shown, _ => throw Fault($"moves \"{bone}\" by an unknown \"{channel}\"") };
        int slotsFrom = order.Count * Bone.Channels;
        return Enumerable.Range(0, slots.Length).Where(i => slots[i].Name == bone)
            .Select(i => (slotsFrom + i * Slot.Channels + offset, offset == Slot.Fade ? Nth(1) : k => LookOf(slots[i], k[1].GetString()!)));
    }

    float LookOf(Slot slot, string look)
    {
        int found = Array.FindIndex(slot.Looks, l => l.Name == look);
        return found >= 0 ? found : throw Fault($"has no \"{look}\" to show on \"{slot.Name}\"");
    }

    PoseKey ReadKey(JsonElement key, Func<JsonElement, float> value, float stretch, KeyWay way)
    {
        var last = key[key.GetArrayLength() - 1];
        if (last.ValueKind == JsonValueKind.String) way = key[1].ValueKind == JsonValueKind.String ? KeyWay.Hold : WayOf(last.GetString()!);
        return new PoseKey(key[0].GetSingle() * stretch, value(key), way);
    }

    KeyWay WayOf(string word) =>
        Enum.TryParse<KeyWay>(word, true, out var way) ? way : throw Fault($"has a key that goes on \"{word}\"");

    static Vector2 Point(JsonElement pair) => new(pair[0].GetSingle(), pair[1].GetSingle());

    InvalidDataException Fault(string what) => new($"it {what}");
}
