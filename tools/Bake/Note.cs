namespace Starstack.Bake;

/// <param name="At">In seconds, as is the length.</param>
/// <param name="Pitch">In half tones; 60 is the c in the middle, "c4".</param>
readonly record struct Note(double At, double Length, double Pitch, double Loudness);
