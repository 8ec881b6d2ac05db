using SkiaSharp;
using Skirmish.Engine.Device;

namespace Skirmish.Gallery;

internal static class Program
{
    private static int Main(string[] arguments)
    {
        try
        {
            var wish = Wish.Read(arguments);
            if (wish.Play != null) return Play.Run(wish.Play);
            if (wish.IsList) List();
            else if (wish is { IsFlat: true, Shot: not null }) ShootFlat(wish, wish.Shot);
            else Open(wish);
            return 0;
        }
        catch (FormatException error)
        {
            Console.Error.WriteLine($"{error.Message}\n\n{Wish.Help}");
            return 2;
        }
        catch (AssetException error)
        {
            Console.Error.WriteLine(error.Message);
            return 1;
        }
    }

    private static void List()
    {
        using var host = new Host(Options(() => new HeadlessDisplay(1080, 1920)));
        foreach (var key in Stage.Keys(host.Assets)) Console.WriteLine(key);
    }

    private static void Open(Wish wish)
    {
        var key = wish.Key ?? "Gallery";
        using var host = new Host(Options(() => new Window("Skirmish gallery", wish.Width, wish.Height, fitsScreen: wish.Shot == null)) with
        {
            Start = host =>
            {
                host.World.Quality = Quality.Named(wish.Quality);
                Stage.Show(host, key, wish.Biome);
                // Going back is a new beginning, with the list.
                key = "Gallery";
                host.Keys.Back.Subscribe(_ => host.Restart());
            },
        });
        if (wish.Shot == null)
        {
            host.Run();
            return;
        }
        // Nobody sees the frames before the picture.
        host.World.Quality = new Quality("Sketch", 1, 64, 0.05f);
        host.Step(wish.Frames - 1);
        host.World.Quality = Quality.Named(wish.Quality);
        ((Window)host.Display).SavePicture(wish.Shot);
        host.Step();
    }

    private static void ShootFlat(Wish wish, string file)
    {
        using var host = new Host(Options(() => new HeadlessDisplay(wish.Width, wish.Height)));
        Stage.Show(host, wish.Key ?? "Gallery");
        host.Step(wish.Frames);
        using var picture = CanvasPainter.Picture(SKColors.SkyBlue);
        using var output = File.Create(file);
        picture.Encode(output, SKEncodedImageFormat.Png, 100);
    }

    // The game with the gallery's own samples, and without its beginning.
    private static HostOptions Options(Func<Display> open) => Skirmish.Program.Options with
    {
        OpenDisplay = open,
        Start = null,
        Assemblies = [.. Skirmish.Program.Options.Assemblies, typeof(Program).Assembly],
    };
}
