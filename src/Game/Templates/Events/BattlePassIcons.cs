/*
 * Supplies the battle pass sprites as an atlas that maps sprite names to functions, so a picture
 * is drawn when its function is called and not when the atlas is built. Season adds a button, a
 * banner and a welcome picture under names that start with the season's name. The larger pictures
 * are composed on a canvas by Draw, which fits artwork into a box, and DrawSky, which paints the
 * background.
 */
using SkiaSharp;
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Kit.Style.Theme;

namespace Skirmish.Templates.Events;

internal static class BattlePassIcons
{
    /// <summary>
    /// The banner multiplies this by BannerScale, 1.5 * 1.2 = 1.8, to stay sharp at its larger
    /// size.
    /// </summary>
    private const float Density = 1.5f;

    /// <summary>The battle pass draws the banner larger in a wide window.</summary>
    public const float BannerScale = 1.2f;

    /// <summary>The names are the sprite paths in <c>config/battle_pass.json</c>.</summary>
    [Asset("BpIconsAtlas")]
    private static SpriteAtlas Atlas() => new(
    [
        ("default", Loot("PassPoint")),
        ("free", Loot("WoodChest")), ("premium", Loot("Crown")), ("elite", Loot("Trophy")),
        ("free_header", () => UiKit.CardSurface(Indigo)),
        ("premium_header", () => UiKit.CardSurface(Purple)), ("elite_header", () => UiKit.CardSurface(Sunset)),
        ("premium_card", () => UiKit.CardSurface(VioletPage)), ("elite_card", () => UiKit.CardSurface(WinePage)),
        ("points_track", () => ProgressTrack),
        .. Season("iron", "Bastion", Lagoon, "PassPoint"),
        .. Season("storm", "Comet", Purple, "Power"),
    ]);

    private static Func<Sprite> Loot(Artwork artwork) => () => artwork.Render(new Vector2(280, 240));

    /// <summary>
    /// The names are built from the season, for example iron_banner, and have to match the paths in
    /// the config. The unit artwork is created once and shared by the banner and the welcome
    /// picture.
    /// </summary>
    private static (string, Func<Sprite>)[] Season(string name, string unitId, Plate sky, Artwork emblem)
    {
        var unit = Artwork.Unit(unitId, yaw: -35);
        return
        [
            ($"{name}_button", Loot(emblem)),
            ($"{name}_banner", () => Picture.Rasterize(name, 480, 250, Density * BannerScale, canvas =>
            {
                Draw(canvas, unit, 160, 125, 320, 250, BannerScale);
                Draw(canvas, "EpicChest", 375, 158, 210, 180, BannerScale);
            })),
            ($"{name}_welcome", () => Picture.Rasterize(name, 900, 600, Density, canvas =>
            {
                // The order is the stacking: the sky has to come first, and the coins and the
                // chest cover the unit where they overlap.
                DrawSky(canvas, sky);
                Draw(canvas, "Crown", 150, 130, 170, 150);
                Draw(canvas, "Trophy", 760, 140, 160, 170);
                Draw(canvas, unit, 450, 280, 560, 440);
                Draw(canvas, "Coins3", 150, 460, 280, 230);
                Draw(canvas, "EpicChest", 750, 455, 260, 230);
            })),
        ];
    }

    // The bottom rows have one plain colour, which the welcome screen continues below the picture.
    private static void DrawSky(SKCanvas canvas, Plate sky)
    {
        // The plus blend adds the half-transparent white to the sky, so the rays brighten it and
        // keep its hue visible.
        using var rays = new SKPaint { Color = SKColors.White.WithAlpha(130), BlendMode = SKBlendMode.Plus };
        // The gradient ends at 590 of 600, and clamping fills the last ten rows with the bottom
        // colour.
        using var gradient = SKShader.CreateLinearGradient(
            new SKPoint(0, 0), new SKPoint(0, 590), [ToSkia(sky.Top), ToSkia(sky.Bottom)], SKShaderTileMode.Clamp);
        using var background = new SKPaint { Shader = gradient };
        canvas.DrawPaint(background);
        // The rays' area also ends at -130 + 720 = 590, which keeps them off the plain rows.
        Ornaments.Rays.Draw(canvas, SKRect.Create(-50, -130, 1000, 720), rays);

        static SKColor ToSkia(Color color) => (SKColor)new SKColorF(color.R, color.G, color.B);
    }

    /// <summary>
    /// Centres the artwork on a point and fits it into the box without distortion: a 300 x 150
    /// picture in a 170 x 150 box is drawn at 170 x 85. The scale affects the rendered detail, not
    /// the drawn size.
    /// </summary>
    private static void Draw(
        SKCanvas canvas, Artwork artwork, float centerX, float centerY, float maxWidth, float maxHeight, float scale = 1)
    {
        var picture = artwork.Render(new Vector2(maxWidth, maxHeight), scale);
        var area = SKRect.Create(centerX - maxWidth / 2, centerY - maxHeight / 2, maxWidth, maxHeight)
            .AspectFit(new SKSize(picture.Size.X, picture.Size.Y));
        canvas.DrawImage(picture.Image, area, new SKSamplingOptions(SKFilterMode.Linear));
    }
}
