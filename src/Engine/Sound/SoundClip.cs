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
        const int header = 44;
        var bytes = File.ReadAllBytes(file);
        if (bytes.Length < header || BitConverter.ToInt32(bytes, 24) != SoundMixer.Rate || BitConverter.ToInt16(bytes, 34) != 16)
            throw new InvalidDataException($"{file} is no sound that the game can play; bake it again");
        var samples = MemoryMarshal.Cast<byte, short>(bytes.AsSpan(header)).ToArray();
        return new SoundClip(Path.GetFileNameWithoutExtension(file), samples, BitConverter.ToInt16(bytes, 22));
    }
}
