using System.Runtime.InteropServices;

namespace Starstack.Engine;

/// <summary>A piece of sound. Music takes a while to read, so that happens in the background, and not before it is played.</summary>
public sealed class SoundClip
{
    readonly Lazy<Task<short[]>> samples;

    /// <param name="samples">At <see cref="SoundMixer.Rate"/>; left and right in turn when there are two channels.</param>
    public SoundClip(string name, short[] samples, int channels) : this(name, samples.Length, channels, () => Task.FromResult(samples)) { }

    internal SoundClip(string name, int samples, int channels, Func<Task<short[]>> read)
    {
        (Name, Channels, Count) = (name, channels, samples / channels);
        this.samples = new Lazy<Task<short[]>>(read);
    }

    public string Name { get; }
    public int Channels { get; }

    /// <summary>The number of samples in each channel.</summary>
    public int Count { get; }

    /// <summary>In seconds.</summary>
    public double Length => Count / (double)SoundMixer.Rate;

    /// <summary>All samples, once they are read.</summary>
    internal Task<short[]> Samples => samples.Value;

    /// <summary>Opens a plain WAV file with samples of 16 bits, as the baking step writes them.</summary>
    internal static SoundClip Open(string file)
    {
        using var input = File.OpenRead(file);
        Span<byte> header = stackalloc byte[44];
        input.ReadExactly(header);
        if (BitConverter.ToInt32(header[24..]) != SoundMixer.Rate || BitConverter.ToInt16(header[34..]) != 16)
            throw new InvalidDataException($"the game can't play {file}: start ./play to bake it again");
        int start = header.Length, count = (int)(input.Length - start) / sizeof(short), channels = BitConverter.ToInt16(header[22..]);
        // Effects have one channel; they are short, and wanted at once.
        return new SoundClip(Path.GetFileNameWithoutExtension(file), count, channels,
            () => channels == 1 ? Task.FromResult(Read(file, start, count)) : Task.Run(() => Read(file, start, count)));
    }

    static short[] Read(string file, int start, int count)
    {
        var samples = GC.AllocateUninitializedArray<short>(count);
        try
        {
            using var input = File.OpenRead(file);
            input.Position = start;
            input.ReadExactly(MemoryMarshal.AsBytes(samples.AsSpan()));
        }
        catch (IOException problem)
        {
            Stage.Current.Log.WriteOnce($"the sound {file} can't be read: {problem.Message}", LogLevel.Error);
            Array.Clear(samples);
        }
        return samples;
    }
}
