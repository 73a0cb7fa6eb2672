namespace Starstack.Bake;

/// <param name="At">In seconds, like <paramref name="Length"/>; but notes from <see cref="Track.Notes"/> have both in beats.</param>
/// <param name="Pitch">In semitones; 60 is middle C, "c4".</param>
readonly record struct Note(double At, double Length, double Pitch, double Loudness);
