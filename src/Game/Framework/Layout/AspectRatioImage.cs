namespace Skirmish.Framework.Layout;

/// <summary>An image whose preferred height follows its width at the sprite's aspect ratio.</summary>
public sealed class AspectRatioImage : Image, ILayoutElement
{
    private Sprite? measuredSprite;

    public LayoutSize GetLayoutSize(Axis axis)
    {
        if (Sprite is Picture { BorderSize: { } borders }) return new LayoutSize(0, borders[(int)axis]);
        var size = Sprite?.Size ?? Vector2.Zero;
        return new LayoutSize(0, axis == Axis.Horizontal || size.X == 0 ? size.X : Size.X * size.Y / size.X);
    }

    protected override void OnUpdate()
    {
        if (measuredSprite != Sprite) Transform.MarkLayoutDirty();
        measuredSprite = Sprite;
    }
}
