namespace Skirmish.Sounds;

/// What a wave looks like within one turn, and how it gets louder and softer with the time.
internal static class Shapes
{
    private const double SixtyDecibels = 6.908;

    public static double Sine(double turn) => Math.Sin(turn * Math.Tau);

    public static double Triangle(double turn) => 1 - 4 * Math.Abs((turn + 0.25) % 1 - 0.5);

    /// A saw without the harmonics that do not fit under half the rate.
    public static Func<double, double> Saw(double hz)
    {
        var step = hz / Wave.Rate;
        return turn => 2 * turn - 1 - Corner(turn, step);
    }

    /// Full at once and gone after that time.
    public static Func<double, double> Decay(double seconds) =>
        time => Math.Min(1, time / 0.001) * Math.Exp(-SixtyDecibels * time / seconds);

    /// In, on for a while, and out.
    public static Func<double, double> Swell(double attack, double hold, double release) => time =>
        time < attack ? Smooth(time / attack)
        : time < attack + hold ? 1
        : Smooth(Math.Max(0, 1 - (time - attack - hold) / release));

    /// From one value to another in a time, and there it stays.
    public static Func<double, double> Slide(double from, double to, double seconds) =>
        time => from * Math.Pow(to / from, Math.Min(1, time / seconds));

    private static double Smooth(double part) => part * part * (3 - 2 * part);

    private static double Corner(double turn, double step)
    {
        if (turn < step)
        {
            var part = turn / step;
            return 2 * part - part * part - 1;
        }
        if (turn > 1 - step)
        {
            var part = (turn - 1) / step;
            return part * part + 2 * part + 1;
        }
        return 0;
    }
}
