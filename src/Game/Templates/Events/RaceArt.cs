/*
 * Draws the pictures of the race event and gathers them in one atlas. Biomes holds the data of the
 * stages; StageSprites turns a stage into named sprites, and Panorama paints its wide view. A
 * panorama is painted from back to front: gradients, clouds and waves, distant islands, the main
 * island, and then the islets. DrawIsland renders a 3D model to an image and uses FindShore to set
 * its lower edge on the chosen line. The copters, the flag, the sailboat and the wave pattern are
 * also offered to other classes.
 */
using SkiaSharp;
using Skirmish.Templates.Battle;
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.Events;

/// <summary>The pictures of the race: its islands, their panoramas, the helicopters and the chests.</summary>
internal static class RaceArt
{
    /// <summary>In page units. Wide enough for a 21:9 window.</summary>
    public static readonly Vector2 PanoramaSize = new(4600, 860);

    /// <summary>
    /// The sky takes the upper 520 units of the panorama and the sea the remaining 340.
    /// </summary>
    private const float Horizon = 520, WaveTileSize = 640;
    private static readonly Vector2 copterSize = new(250, 160), chestSize = new(220, 190);

    /// <summary>In the order of the stages.</summary>
    public static readonly Biome[] Biomes =
    [
        new("meadow", Island("meadow", "Mountains", "Lighthouse"), ["Islet", "Sailboat", "Reef"],
            Sky: ("#2F7BEA", "#BFEBFF"), Sea: ("#35C6E6", "#0A55B4")),
        new("desert", Island("desert", "Pyramids", "Mesas"), ["Oasis", "Sailboat", "Reef"],
            Sky: ("#E8566A", "#FFDC96"), Sea: ("#3DD6BE", "#04588A")),
        new("snow", Island("snow", "Glacier", "Mountains"), ["Iceberg", "Floe", "Reef"],
            Sky: ("#3A2E9E", "#F2B8E6"), Sea: ("#4FA6E0", "#0F3478")),
    ];

    public static Artwork PlayerCopter => Copter("Player's", Palette.Owners[0]);
    public static Artwork BotCopter => Copter("Bot's", Palette.Owners[1]);

    /// <summary>
    /// The cloth is 12 boxes in 4 columns and 3 rows. Each column hangs 0.015 lower than the one
    /// before and is pushed back or forth by a sine, so the flag seems to sag and wave.
    /// </summary>
    public static Artwork FinishFlag => new("Finish flag", () =>
    {
        const double square = 0.17;
        var flag = new MeshBuilder();
        flag.Prism(8, 0.035, 1.3, Palette.Wood).At(0, 1.3, 0).Dome(0.07, 0.08, Palette.Gold);
        for (var i = 0; i < 12; i++)
        {
            // For i = 6 this gives column 2 and row 1: x = 0.46, y = 0.88, and an odd sum, so the
            // box is white.
            var (column, row) = (i % 4, i / 4);
            flag.At(0.12 + column * square, 0.74 + row * square - column * 0.015, Math.Sin(column * 1.4) * 0.04)
                .Box(square, square, 0.04, (column + row) % 2 == 0 ? Palette.Iron : Color.White);
        }
        return new Model(flag.Build("Finish flag")).Has(Shape("Islands/Islet").At(0.15f, -0.05f, 0).Scaled(0.75f));
    }, Yaw: -10, Pitch: 18);

    public static Artwork Sailboat => Scenery("meadow/Small/Sailboat");

    /// <summary>Wave crests for the open sea.</summary>
    public static Pattern Waves => new(Picture.Rasterize("Waves", WaveTileSize, WaveTileSize, 1, canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true, Color = Color.White.WithAlpha(0.1f) };
        // Each crest is a long stroke with a shorter one below it, shifted to the right. The
        // farthest stroke ends at x = 470 + 134 = 604 and the lowest at y = 551, both inside the
        // tile of 640. A stroke across the edge would be cut off where the pattern repeats.
        foreach (var (x, y) in ((float, float)[])[(30, 40), (390, 150), (180, 290), (470, 430), (60, 520)])
        {
            canvas.DrawRoundRect(SKRect.Create(x, y, 110, 9), 4, 4, paint);
            canvas.DrawRoundRect(SKRect.Create(x + 64, y + 22, 70, 9), 4, 4, paint);
        }
    }), WaveTileSize);

    [Asset("RaceEventIconsAtlas")]
    private static SpriteAtlas Atlas() => new(
    [
        ("default", () => FinishFlag.Render(chestSize)),
        ("player_copter", () => PlayerCopter.Render(copterSize)),
        ("bot_copter", () => BotCopter.Render(copterSize)),
        .. StageSprites(Biomes[0], Teal, "WoodChest"),
        .. StageSprites(Biomes[1], Orange, "RareChest"),
        .. StageSprites(Biomes[2], Violet, "EpicChest"),
    ]);

    /// <summary>
    /// The names start with the biome: the desert gives desert_biome, desert_chest and so on. The
    /// open chest is found by putting Open before the name, so RareChest needs artwork called
    /// OpenRareChest too.
    /// </summary>
    private static (string, Func<Sprite>)[] StageSprites(Biome biome, Plate color, string chest) =>
    [
        ($"{biome.Name}_biome", () => Panorama(biome)),
        ($"{biome.Name}_description", () => color.Outlined(8) with { Radius = 34 }),
        ($"{biome.Name}_members", () => Inset with { Top = OpenSea(biome), Bottom = OpenSea(biome), Radius = 40 }),
        ($"{biome.Name}_border", () => color.Outlined(0) with { Radius = 30 }),
        ($"{biome.Name}_chest", () => ((Artwork)chest).Render(chestSize)),
        ($"{biome.Name}_chest_open", () => ((Artwork)$"Open{chest}").Render(chestSize)),
    ];

    /// <summary>
    /// The lowest sea colour, darkened to 80 percent.
    /// </summary>
    private static Color OpenSea(Biome biome) => Color.Hex(biome.Sea.Bottom).MultiplyRgb(0.8f);

    private static Artwork Copter(string owner, Color color) => new(
        $"{owner} race helicopter", () => Units.Vehicle("Helicopter", new Look { Tint = color.MultiplyRgb(0.9f) }).Root, 68, 14);

    /// <summary>
    /// Builds keys such as "meadow/Big/Mountains". The neighbour is a landmark that another biome
    /// may use as its main one, but it is taken from the scenery of this biome.
    /// </summary>
    private static (Artwork Main, Artwork Neighbour) Island(string biome, string main, string neighbour) =>
        (Scenery($"{biome}/Big/{main}"), Scenery($"{biome}/Big/{neighbour}"));

    private static Artwork Scenery(string key) =>
        new(key, () => Template.Nest<Model>($"{key}.prefab"), Yaw: 0, Pitch: 16);

    /// <summary>The top row of pixels has the colour of the sky, and the bottom row that of the open sea.</summary>
    private static Picture Panorama(Biome biome) => Picture.Rasterize(biome.Name, PanoramaSize.X, PanoramaSize.Y, 1, canvas =>
    {
        // Both gradients are drawn before the origin moves, because FillGradient paints from x = 0
        // to the full width.
        FillGradient(canvas, 0, Horizon, biome.Sky);
        FillGradient(canvas, Horizon, PanoramaSize.Y, biome.Sea);
        // From here on x is measured from the middle, from -2300 to 2300, so 0 is the centre of
        // the main island.
        canvas.Translate(PanoramaSize.X / 2, 0);
        DrawCloudsAndWaves(canvas);
        foreach (var (x, width) in ((float, float)[])[(-1900, 420), (-880, 520), (1710, 560), (2130, 340)])
            DrawIsland(canvas, biome.Islands.Neighbour, x, Horizon + width * 0.12f, width);
        DrawIsland(canvas, biome.Islands.Main, 0, Horizon + 170, 760);
        // The sea depth and size vary with the index: the shore is 0, 53, 106, 39, 92 and 25 units
        // below y = 670, and the width switches between 150 and 170. The remainder starts the
        // three islet models again at the fourth position.
        foreach (var (index, x) in ((float[])[-1420, 450, -450, 720, -1180, 1880]).Index())
        {
            var islet = Scenery($"{biome.Name}/Small/{biome.Islets[index % biome.Islets.Length]}");
            DrawIsland(canvas, islet, x, Horizon + 150 + index * 53 % 120, 150 + index % 2 * 20);
        }
    });

    private static void FillGradient(SKCanvas canvas, float top, float bottom, (string Top, string Bottom) colors)
    {
        // The blend starts and ends 8 units inside the band, and Clamp fills the margins with the
        // pure end colours. Without the margin, the outermost rows would already be slightly mixed
        // and would not match a flat colour next to them.
        using var shader = SKShader.CreateLinearGradient(
            new(0, top + 8), new(0, bottom - 8), [SKColor.Parse(colors.Top), SKColor.Parse(colors.Bottom)],
                SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(0, top, PanoramaSize.X, bottom - top, paint);
    }

    private static void DrawCloudsAndWaves(SKCanvas canvas)
    {
        // Clouds and waves draw from one sequence, so an extra draw for a cloud changes the later
        // clouds and all the waves.
        var random = new RandomSource(3);
        using var paint = new SKPaint { IsAntialias = true };
        // Makes 13 clouds, 370 apart. The widest is 6 * 46 = 276, so neighbours do not touch, and
        // the lowest ends at about 480, above the horizon.
        for (var x = -PanoramaSize.X / 2; x < PanoramaSize.X / 2; x += 370)
        {
            var (y, size) = (random.Range(200f, 420), random.Range(26f, 46));
            // The three shapes are joined in one path, because translucent shapes drawn one by one
            // would show brighter patches where they overlap.
            using var cloud = new SKPathBuilder();
            cloud.AddRoundRect(SKRect.Create(x - 3 * size, y, 6 * size, 1.3f * size), size, size);
            cloud.AddCircle(x - size, y + 0.1f * size, size);
            cloud.AddCircle(x + 0.6f * size, y - 0.2f * size, 1.35f * size);
            paint.Color = Color.White.WithAlpha(random.Range(0.35f, 0.75f));
            using var outline = cloud.Detach();
            canvas.DrawPath(outline, paint);
        }
        for (var i = 0; i < 150; i++)
        {
            // Depth 0 is at the horizon and 1 is nearest. A wave at 0.5 has an alpha of 0.26, lies
            // at y = 677 and measures 71 by 6, so waves grow and fade as they come closer.
            var depth = random.Value;
            paint.Color = Color.White.WithAlpha(0.4f - 0.28f * depth);
            var wave = SKRect.Create(
                (random.Value - 0.5f) * PanoramaSize.X, Horizon + 12 + depth * 290, 36 + depth * 70, 4 + depth * 4);
            canvas.DrawRoundRect(wave, 4, 4, paint);
        }
    }

    private static void DrawIsland(SKCanvas canvas, Artwork island, float x, float shoreY, float width)
    {
        var image = island.Render(new(width)).Image;
        // Moves the picture up so that the island's lower edge, not the edge of the picture, lands
        // on shoreY. With a width of 760, a shore at 690 and a fraction of 0.75, the top is 690 -
        // 570 = 120.
        var top = shoreY - width * FindShore(image);
        using var foam = new SKPaint { IsAntialias = true, Color = Color.White.WithAlpha(0.28f) };
        // Two translucent ovals overlap, so the foam is denser inside. They are centred above the
        // shore and reach just below it, by about 22 and 11 units for a width of 760. The island
        // is drawn afterwards and covers their middle.
        foreach (var scale in (float[])[0.58f, 0.52f])
            canvas.DrawOval(x, shoreY - width * 0.11f, width * scale, width * scale * 0.24f, foam);
        canvas.DrawImage(image, SKRect.Create(x - width / 2, top, width, width),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    /// <summary>The lower edge of the island in its picture, as a fraction of the picture's height.</summary>
    private static float FindShore(SKImage image)
    {
        // Looks at the middle column alone and takes the last row that is not fully transparent. A
        // column with no visible pixel gives 0, and the picture then hangs below the shore line.
        using var pixels = SKBitmap.FromImage(image);
        return Enumerable.Range(0, image.Height)
            .LastOrDefault(y => pixels.GetPixel(image.Width / 2, y).Alpha > 0) / (float)image.Height;
    }

    /// <param name="Name">The biome of the battlefield whose scenery the stage shows.</param>
    public sealed record Biome(
        string Name, (Artwork Main, Artwork Neighbour) Islands, string[] Islets, (string, string) Sky,
        (string Top, string Bottom) Sea);
}
