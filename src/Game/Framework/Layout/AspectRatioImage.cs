namespace Skirmish.Framework.Layout;

/// <summary>An image whose preferred height follows its width at the sprite's aspect ratio.</summary>
public sealed class AspectRatioImage : Image, IMeasured
{
    private Sprite? measuredSprite;

    public Wish WishFor(Axis axis)
    {
        if (Sprite is Picture { BorderSize: { } borders }) return new Wish(0, borders[(int)axis]);
        var size = Sprite?.Size ?? Vector2.Zero;
        return new Wish(0, axis == Axis.Horizontal || size.X == 0 ? size.X : Size.X * size.Y / size.X);
    }

    protected override void Frame()
    {
        if (measuredSprite != Sprite) Transform.MarkLayout();
        measuredSprite = Sprite;
    }
}
