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

    public readonly record struct OfImage(Sprite? Sprite, FillMode FillMode, float FillAmount, bool PreservesAspect);

    public readonly record struct OfLabel(
        string Text, Font Font, float FontSize, float MinFontSize, TextOutline? Outline, TextAlign Align,
        VerticalTextAlign VerticalAlign, bool IsWrapped, bool HasTags, bool IsUpperCase, Color? Highlight,
        int FontsVersion);

    /// <summary>Null for kinds of graphic other than images and labels.</summary>
    public static GraphicAppearance? Of(Graphic graphic) => graphic switch
    {
        Image image => Of(image, image.Color, image.FillAmount),
        Label label => Of(label, label.Color),
        _ => null,
    };

    /// <summary>
    /// Splits a graphic into its appearance and a color to multiply it with, so that fading and most tints need no new cell.
    /// Returns false for additive pictures and other kinds of graphic.
    /// </summary>
    public static bool TryGet(Graphic graphic, out GraphicAppearance appearance, out Color multiplier)
    {
        var color = graphic.Color;
        multiplier = Color.White.WithAlpha(color.A);
        switch (graphic)
        {
            case Image { Sprite: not { IsAdditive: true } } image:
                if (GreyOf(image) == 0 && image.Sprite is null or { IsTintMultiplied: true })
                    (multiplier, color) = (color, Color.White);
                appearance = Of(image, color.WithAlpha(1), MathF.Ceiling(image.FillAmount * FillSteps) / FillSteps);
                return true;
            case Label label:
                appearance = Of(label, color.WithAlpha(1));
                return true;
            default:
                appearance = default;
                return false;
        }
    }

    private static GraphicAppearance Of(Image image, Color color, float fillAmount) => new(
        image.Size, color, GreyOf(image), new(image.Sprite, image.FillMode, fillAmount, image.PreservesAspect), default);

    private static GraphicAppearance Of(Label label, Color color) => new(label.Size, color, GreyOf(label), default, new(
        label.Text, label.Font, label.FontSize, label.MinFontSize, label.Outline, label.Align, label.VerticalAlign,
        label.IsWrapped, label.IsRichText, label.IsUpperCase, label.Highlight, Host.Current.Fonts.Version));

    private static float GreyOf(Graphic graphic) => graphic.Material?[Tint.DesaturationKey] ?? 0;
}
