using Skirmish.Engine.Canvas.Painting;
using Skirmish.Engine.Canvas.Sprites;
using Skirmish.Engine.Canvas.Text;

namespace Skirmish.Engine.Canvas.Signs;

/// <summary>Everything that decides the pixels of an image or a label. Equal appearances share one atlas cell.</summary>
internal readonly record struct GraphicAppearance(
    Vector2 Size, Color Color, float Desaturation, GraphicAppearance.OfImage Image, GraphicAppearance.OfLabel Label)
{
    /// <summary>Fill amounts are rounded, so that a running progress ring needs a limited number of cells.</summary>
    private const int FillSteps = 64;

    public readonly record struct OfImage(Sprite? Sprite, FillMode FillMode, int FillStep, bool PreservesAspect);

    public readonly record struct OfLabel(string Text, Font Font, float FontSize, float MinFontSize, float LineSpacing,
        TextOutline? Outline, TextAlign Align, VerticalTextAlign VerticalAlign, bool IsWrapped, bool HasTags, int FontsVersion);

    /// <summary>
    /// Splits a graphic into its appearance and a color to multiply it with, so that fading and most tints need no new cell.
    /// Returns false for additive pictures and other kinds of graphic.
    /// </summary>
    public static bool TryGet(Graphic graphic, out GraphicAppearance appearance, out Color multiplier)
    {
        var (color, grey) = (graphic.Color, graphic.Material?[Tint.DesaturationKey] ?? 0);
        multiplier = Color.White.WithAlpha(color.A);
        switch (graphic)
        {
            case Image { Sprite: not Picture { IsAdditive: true } } image:
                if (grey == 0 && image.Sprite is null or { IsTintMultiplied: true }) (multiplier, color) = (color, Color.White);
                var fillStep = image.FillAmount == 1 ? int.MaxValue : (int)MathF.Ceiling(image.FillAmount * FillSteps);
                appearance = new(
                    image.Size, color.WithAlpha(1), grey, new(image.Sprite, image.FillMode, fillStep, image.PreservesAspect),
                        default);
                return true;
            case Label label:
                appearance = new(label.Size, color.WithAlpha(1), grey, default, new(
                    label.Text, label.Font, label.FontSize, label.MinFontSize, label.LineSpacing, label.Outline, label.Align,
                    label.VerticalAlign, label.IsWrapped, label.IsRichText, Host.Current.Fonts.Version));
                return true;
            default:
                appearance = default;
                return false;
        }
    }
}
