using Skirmish.Templates.Kit.Style;

namespace Skirmish.Templates.Kit;

/// <summary>The text of a pattern: a fixed string, or a label that the screen keeps. The pattern styles and places it.</summary>
public sealed record LabelSlot(Label Label)
{
    public static implicit operator LabelSlot(Label label) => new(label);

    public static implicit operator LabelSlot(string text) => new(UiKit.Text(text));

    internal Label Fit(TextPreset preset, Place place) => Label.Styled(preset).At(place);
}

/// <summary>The picture of a pattern: a loot name, a model, or an image that the screen keeps. The pattern places it.</summary>
public sealed record ImageSlot(Image Image)
{
    public static implicit operator ImageSlot(Image image) => new(image);

    public static implicit operator ImageSlot(Artwork artwork) => new(UiKit.Art(artwork));

    public static implicit operator ImageSlot(string name) => new(UiKit.Art(name));

    internal Image Fit(Place place) => Image.At(place);
}
