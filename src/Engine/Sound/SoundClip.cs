using System.Runtime.InteropServices;

namespace Starstack.Engine;

/// <summary>A piece of sound, ready to be mixed.</summary>
/// <param name="samples">At <see cref="SoundMixer.Rate"/>; left and right in turn when there are two channels.</param>
public sealed class SoundClip(string name, ReadOnlyMemory<short> samples, int channels)
{
    public string Name => name;
    public ReadOnlySpan<short> Samples => samples.Span;
    public int Channels => channels;

    /// <summary>In seconds.</summary>
    public double Length { get; } = samples.Length / channels / (double)SoundMixer.Rate;

    /// <summary>Reads a plain WAV file with samples of 16 bits, as the baking step writes them.</summary>
    internal static SoundClip Open(string file)
    {
        using var input = File.OpenRead(file);
        Span<byte> header = stackalloc byte[44];
        input.ReadExactly(header);
        if (BitConverter.ToInt32(header[24..]) != SoundMixer.Rate || BitConverter.ToInt16(header[34..]) != 16)
            throw new InvalidDataException($"{file} is no sound that the game can play; bake it again");
        var samples = GC.AllocateUninitializedArray<short>((int)(input.Length - header.Length) / sizeof(short));
        input.ReadExactly(MemoryMarshal.AsBytes(samples.AsSpan()));
        return new SoundClip(Path.GetFileNameWithoutExtension(file), samples, BitConverter.ToInt16(header[22..]));
    }
}
