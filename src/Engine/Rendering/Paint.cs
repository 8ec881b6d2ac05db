namespace Skirmish.Engine.Rendering;

/// What a face of a mesh is painted with. `Owned` is the part of the colour that its owner decides, 0 to 1.
public readonly record struct Paint(Color Color, float Owned = 0)
{
    public Paint Times(float light) => this with { Color = Color.Times(light) };

    public static implicit operator Paint(Color color) => new(color);
}
