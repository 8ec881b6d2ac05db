using SkiaSharp;
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Data;
using Skirmish.Engine.Device;

namespace Skirmish.Gallery;

/// Plays the real game in its window for a moment, as a hand would, and looks at the picture.
internal static class Play
{
    public static int Run(string picture)
    {
        using var host = new Host(Skirmish.Program.Options with { OpenDisplay = () => new Window("Skirmish", 1080, 1920, fitsScreen: false) });
        host.World.Quality = Quality.Low;
        // Until the camera has come in.
        host.Step(80);
        var before = Look(host, picture);

        Drag(host, new Vector2(540, 960), new Vector2(540, 1260));
        host.Pointers.Release(0);
        host.Step(20);
        var moved = Look(host, picture);

        var buildings = host.Scenes.Find<MapBehaviour>()!.Buildings.Values.ToLookup(building => building.Owner.Id == PlayersSettings.Current.PlayerId);
        Drag(host, PixelsOf(buildings[true].First()), PixelsOf(buildings[false].First()));
        var swiped = Look(host, picture);

        var failures = 0;
        Check("the window shows a colourful world", Colors(before) > 500);
        Check("dragging moves the land", Difference(before, moved) > 0.1);
        Check("swiping shows a way", Difference(moved, swiped) > 0.005);
        return failures;

        void Check(string what, bool isTrue)
        {
            Console.WriteLine($"{(isTrue ? "passed" : "failed")}: {what}");
            if (!isTrue) failures++;
        }
    }

    private static void Drag(Host host, Vector2 from, Vector2 to)
    {
        host.Pointers.Press(0, from);
        for (var i = 1; i <= 10; i++)
        {
            host.Pointers.Move(0, Vector2.Lerp(from, to, i / 10f));
            host.Step();
        }
    }

    private static Vector2 PixelsOf(Building building)
    {
        var place = Camera.Main!.ToScreen(building.Transform.Position);
        return new Vector2(place.X, place.Y);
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
