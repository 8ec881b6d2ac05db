using Skirmish.Engine.Canvas.Text;

namespace Skirmish.Engine.Canvas.Painting;

/// <summary>Everything that decides the pixels of an image or a label. Equal appearances share one atlas cell.</summary>
internal readonly record struct GraphicAppearance(
    Vector2 Size, Color Color, float Grey, GraphicAppearance.OfImage Image, GraphicAppearance.OfLabel Label)
{
    /// <summary>Fill amounts are rounded, so that a running progress ring needs a limited number of cells.</summary>
    private const int FillSteps = 64;

    public readonly record struct OfImage(Sprite? Sprite, Filling Filling, int FillStep, bool KeepsShape);

    public readonly record struct OfLabel(string Text, Font Font, float FontSize, float MinFontSize, float LineSpacing,
        TextOutline? Outline, TextAlign Align, TextStand VerticalAlign, bool IsWrapped, bool HasTags, int FontsVersion);

    /// <summary>
    /// Splits a graphic into its appearance and a color to multiply it with, so that fading and most tints need no new cell.
    /// Returns false for additive pictures and other kinds of graphic.
    /// </summary>
    public static bool TryGet(Graphic graphic, out GraphicAppearance appearance, out Color multiplier)
    {
        var (color, grey) = (graphic.Color, graphic.Material?[Tint.Luminance] ?? 0);
        multiplier = Color.White.WithAlpha(color.A);
        switch (graphic)
        {
            case Image { Sprite: not Picture { IsLight: true } } image:
                if (grey == 0 && image.Sprite is null or { IsTintMultiplied: true }) (multiplier, color) = (color, Color.White);
                var fillStep = image.FillAmount == 1 ? int.MaxValue : (int)MathF.Ceiling(image.FillAmount * FillSteps);
                appearance = new(
                    image.Size, color.WithAlpha(1), grey, new(image.Sprite, image.Filling, fillStep, image.KeepsShape), default);
                return true;
            case Label label:
                appearance = new(label.Size, color.WithAlpha(1), grey, default, new(
                    label.Text, label.Font, label.FontSize, label.LeastFontSize, label.LineSpacing, label.Outline, label.Align,
                    label.Stand, label.IsWrapped, label.HasTags, Host.Current.Fonts.Version));
                return true;
            default:
                appearance = default;
                return false;
        }
    }
}
