namespace Starstack.Bake;

/// <param name="At">In seconds, as is the length. <see cref="Track.Notes"/> gives both in beats.</param>
/// <param name="Pitch">In semitones; 60 is middle C, "c4".</param>
readonly record struct Note(double At, double Length, double Pitch, double Loudness);
