using SkiaSharp;
using Skirmish.Engine.Device;

namespace Skirmish.Gallery;

/// Plays the real game in its window for a moment, as a hand would, and looks at the picture.
internal static class Play
{
    private static readonly Vector2 middle = new(540, 960);

    public static int Run(string picture)
    {
        using var host = new Host(Skirmish.Program.Options with { OpenDisplay = () => new Window("Skirmish", 1080, 1920, fitsScreen: false) });
        host.World.Quality = Quality.Low;
        host.Step(20);
        var before = Look(host, picture);

        host.Pointers.Press(0, middle);
        for (var i = 1; i <= 10; i++)
        {
            host.Pointers.Move(0, middle + new Vector2(0, i * 30));
            host.Step();
        }
        host.Pointers.Release(0);
        host.Step(20);
        var after = Look(host, picture);

        var failures = 0;
        Check("the window shows a colourful world", Colors(before) > 500);
        Check("dragging moves the land", Difference(before, after) > 0.1);
        return failures;

        void Check(string what, bool isTrue)
        {
            Console.WriteLine($"{(isTrue ? "passed" : "failed")}: {what}");
            if (!isTrue) failures++;
        }
    }

    private static SKBitmap Look(Host host, string file)
    {
        ((Window)host.Display).SavePicture(file);
        host.Step();
        return SKBitmap.Decode(file);
    }

    private static int Colors(SKBitmap picture) => picture.Pixels.Distinct().Count();

    /// The part of all pixels that are not what they were.
    private static double Difference(SKBitmap a, SKBitmap b) =>
        a.Pixels.Zip(b.Pixels).Count(pair => Math.Abs(pair.First.Green - pair.Second.Green) > 12) / (double)(a.Width * a.Height);
}
