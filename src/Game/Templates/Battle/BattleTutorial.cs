/*
 * Supplies the visuals of the tutorial: the pointing hand, the hint card, the dimming, the rings
 * for taps and buildings and the dotted path line. The templates are registered under the
 * tutorial's own path constants. The hand's two sprites are drawn in code by DrawHand and reach
 * the Hand template through their asset keys.
 */
using SkiaSharp;
using Skirmish.Battle.Tutorial;
using Skirmish.Templates.Battle.Map;
using static Skirmish.Data.Constants.TutorialUiPathConstants;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Battle;

internal static class BattleTutorial
{
    /// <summary>
    /// The radius is half of the 260 at which both users size their panel, which turns the square
    /// into a circle. Change them together.
    /// </summary>
    private static readonly Plate ring = new(Color.Clear) { Radius = 130, BorderWidth = 12, BorderColor = Yellow };

    /// <summary>
    /// The view has no size of its own, so it marks a point from which the glove hangs. Each state
    /// that swaps the picture needs its entry in spriteByType.
    /// </summary>
    [Template(TUTORIAL_HAND)]
    private static void Hand(TutorialHandView hand)
    {
        hand.spriteByType[TutorialHandViewStateType.Simple] = Host.Current.Assets.Get<Sprite>("Tutorial/Hand");
        hand.spriteByType[TutorialHandViewStateType.Tap] = Host.Current.Assets.Get<Sprite>("Tutorial/HandTap");
        hand.At(Center().Sized(0, 0)).With(new DrawOrder { Order = 300 })
            .Has(hand.image = Glove());
    }

    /// <summary>
    /// The distance from the top is multiplied by HudScale along with the card. As 92 exceeds half
    /// the height, 84, a gap of 8 times HudScale stays above it.
    /// </summary>
    [Template(TutorialPopup.DefaultPrefab)]
    private static void Popup(TutorialPopup popup) => popup.At(Top(290).Sized(980, 168).AtWindow())
        .Wide(Top(92 * HudScale).AtWindow(), HudScale).Has(HintCard(popup.Title = Text(), popup.Body = Text()));

    [Template(BLACKOUT_VIEW)]
    private static void Blackout(Control blackout) => blackout.At(Stretch()).Has(Dim().Colored(Ink.WithAlpha(0.5f)));

    [Template(ON_TAP_VFX)]
    private static void Tap(TutorialTapEffect effect)
    {
        (effect.seconds, effect.endScale) = (0.45f, 1.6f);
        // Starts fully transparent, so nothing shows until the effect changes the colour.
        effect.At(Center()).Has(effect.ring = Panel(ring, Center().Sized(260, 260)).Colored(Color.White.WithAlpha(0)));
    }

    [Template(BUILDING_HIGHLIGHT_VFX)]
    private static void Highlight(Sign sign) => sign.At(0, 0.4f, 0).Has(Panel(ring, Center().Sized(260, 260)));

    [Template(PATH_LINE)]
    private static void Line(WorldLine line)
    {
        (line.Width, line.DotSpacing) = (0.26f, 0.55f);
        (line.Colors, line.OutlineColor) = (Yellow, Palette.Outline);
        line.IsOnTop = true;
        line.With(new DotScroller(1));
    }

    [Asset("Tutorial/Hand")]
    private static Sprite OpenHand() => DrawHand(isPressed: false);

    [Asset("Tutorial/HandTap")]
    private static Sprite PressingHand() => DrawHand(isPressed: true);

    /// <summary>A glove with its fingertip at (47, 28) of 120 × 140.</summary>
    private static Picture DrawHand(bool isPressed) => Picture.Rasterize($"Hand{isPressed}", 120, 140, density: 3, canvas =>
    {
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 5,
            Color = SKColors.White
        };
        // Drawn before the canvas is turned and scaled, so the circle keeps its size and stays
        // beneath the glove.
        if (isPressed) canvas.DrawCircle(47, 28, 21, paint);
        // Turning and shrinking both pivot on the fingertip, so it stays at the same point in both
        // pictures and the hand doesn't jump when they are swapped.
        canvas.RotateDegrees(-12, 47, 28);
        if (isPressed) canvas.Scale(0.88f, 0.88f, 47, 28);
        SKRect[] glove =
            [new(38, 24, 57, 90), new(55, 56, 72, 92), new(69, 61, 85, 95), new(81, 68, 96, 100), new(38, 72, 94, 118),
                new(20, 78, 56, 98)];
        var cuff = new SKRect(44, 114, 88, 130);
        paint.Style = SKPaintStyle.StrokeAndFill;
        paint.StrokeWidth = 8;
        paint.Color = SKColor.Parse("#141A33");
        // First every part gets its dark outline, then the white fills cover the lines inside.
        // Finishing the parts one by one would leave outlines across the glove where they overlap.
        foreach (var part in glove.Append(cuff)) canvas.DrawRoundRect(part, 10, 10, paint);
        paint.Style = SKPaintStyle.Fill;
        paint.Color = SKColors.White;
        foreach (var part in glove) canvas.DrawRoundRect(part, 10, 10, paint);
        paint.Color = SKColor.Parse("#2D6BE0");
        // Comes last because the cuff starts at 114 while the palm reaches down to 118.
        canvas.DrawRoundRect(cuff, 6, 6, paint);
    });
}
