namespace Starstack.Bake;

/// <summary>
/// Tells how loud a tape seems: the level of its loudest tenth of a second, in dB, weighted as broadcasters do (ITU-R
/// BS.1770, for 48,000 samples a second). The ear hardly notices low tones and hears high ones best.
/// </summary>
static class Ear
{
    const int Moment = Tape.Rate / 10;

    public static double Loudness(Tape tape)
    {
        Filter left = new(), right = new();
        var energy = new double[tape.Length + Moment];
        double moment = 0, loudest = 0;
        for (int at = 0; at < energy.Length; at++)
        {
            bool over = at >= tape.Length;
            double l = left.Pass(over ? 0 : tape.Left[at]), r = right.Pass(over ? 0 : tape.Right[at]);
            moment += energy[at] = l * l + r * r;
            if (at >= Moment) moment -= energy[at - Moment];
            loudest = Math.Max(loudest, moment);
        }
        return 10 * Math.Log10(loudest / Moment) - 0.691;
    }

    /// <summary>Boosts high tones, then removes low ones.</summary>
    sealed class Filter
    {
        readonly Stage head = new(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585);
        readonly Stage floor = new(1, -2, 1, -1.99004745483398, 0.99007225036621);

        public double Pass(double sample) => floor.Pass(head.Pass(sample));
    }

    sealed class Stage(double b0, double b1, double b2, double a1, double a2)
    {
        double first, second;

        public double Pass(double sample)
        {
            double passed = b0 * sample + first;
            (first, second) = (b1 * sample - a1 * passed + second, b2 * sample - a2 * passed);
            return passed;
        }
    }
}
