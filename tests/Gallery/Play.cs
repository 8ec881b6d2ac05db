/*
 * Runs a practice battle in a real window, moves the pointer by script and compares screenshots
 * taken between the steps. The order matters, since each step starts from the view that the last
 * one left: fitted, zoomed in, dragged, zoomed out and swiped. The checks come at the end, and Run
 * returns how many failed, which Program uses as its exit code.
 */
using SkiaSharp;
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Data.Battles;
using Skirmish.Engine.Device;

namespace Skirmish.Gallery;

/// <summary>Plays the real game in a window with scripted pointer input and checks the screenshots.</summary>
internal static class Play
{
    private const int Width = 1024, Height = 768, IntroFrames = 80;

    public static int Run(string picture)
    {
        using var host = new Host(Skirmish.Program.PracticeOptions("bonus_turtle") with
        {
            OpenDisplay = () => new Window("Skirmish", Width, Height, fitsScreen: false),
        });
        host.World.Quality = Quality.Low;
        // Lets the start of the battle pass, so that the first picture can serve as the reference
        // for the fitted view.
        host.Step(IntroFrames);
        var fitted = Screenshot(host, picture);

        // A fitted map can only be dragged after zooming in. The drag starts on open water, where it selects no building.
        var water = new Vector2(20, Height / 2);
        Zoom(host, 5);
        var zoomed = Screenshot(host, picture);
        Drag(host, water, water + new Vector2(0, 200));
        // Drag leaves the pointer pressed, so the caller has to release it. The frames after it
        // let the map come to rest before the picture.
        host.Pointers.Release(0);
        host.Step(20);
        var dragged = Screenshot(host, picture);
        // Goes much further out than the 5 steps in. The later check passes only if the zoom stops
        // at the fitted view.
        Zoom(host, -20);
        var restored = Screenshot(host, picture);

        // Splits the buildings into the player's own under true and those of all other owners
        // under false. First throws if a side has none.
        var buildings = host.Scenes.Find<MapBehaviour>()!.Buildings.Values
            .ToLookup(building => building.Owner.Id == PlayersSettings.Current.PlayerId);
        // The pointer stays down for the next picture, because the route is checked while the
        // swipe is still going on.
        Drag(host, PixelsOf(buildings[true].First()), PixelsOf(buildings[false].First()));
        var swiped = Screenshot(host, picture);

        var failures = 0;
        Check("the window shows a colourful world", Colors(fitted) > 500);
        Check("the wheel zooms in", Difference(fitted, zoomed) > 0.1);
        Check("dragging moves the map", Difference(zoomed, dragged) > 0.1);
        Check("zooming out restores the fitted view", Difference(fitted, restored) < 0.05);
        Check("swiping shows a route", Difference(restored, swiped) > 0.005);
        return failures;

        // Prints each result and counts the failures in the local variable above, so one failed
        // check does not keep the others from running.
        void Check(string name, bool isTrue)
        {
            Console.WriteLine($"{(isTrue ? "passed" : "failed")}: {name}");
            if (!isTrue) failures++;
        }
    }

    private static void Zoom(Host host, float wheelSteps)
    {
        // Scroll takes no position, so the pointer is first put in the middle of the window.
        host.Pointers.Move(0, new Vector2(Width, Height) / 2);
        host.Pointers.Scroll(wheelSteps);
        host.Step();
    }

    /// <summary>
    /// Moves in ten steps with a frame after each, so the game sees a movement and not a jump. It
    /// does not release the pointer.
    /// </summary>
    private static void Drag(Host host, Vector2 from, Vector2 to)
    {
        host.Pointers.Press(0, from);
        for (var i = 1; i <= 10; i++)
        {
            host.Pointers.Move(0, Vector2.Lerp(from, to, i / 10f));
            host.Step();
        }
    }

    private static Vector2 PixelsOf(Building building) => Camera.Main!.WorldToScreen(building.Transform.Position).AsVector2();

    /// <summary>
    /// The screenshot is asked for before the step and read after it, as a frame has to be drawn in
    /// between. All calls write to the same file, so the last picture is the one that remains.
    /// </summary>
    private static SKBitmap Screenshot(Host host, string file)
    {
        ((Window)host.Display).SaveScreenshot(file);
        host.Step();
        return SKBitmap.Decode(file);
    }

    private static int Colors(SKBitmap picture) => picture.Pixels.Distinct().Count();

    /// <summary>The fraction of pixels that differ.</summary>
    private static double Difference(SKBitmap a, SKBitmap b) =>
        a.Pixels.Zip(b.Pixels).Count(pair => Math.Abs(pair.First.Green - pair.Second.Green) > 12) / (double)(a.Width * a.Height);
}
