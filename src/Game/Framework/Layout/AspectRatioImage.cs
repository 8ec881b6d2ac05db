namespace Skirmish.Framework.Layout;

/// Gives the image beside it a height in layouts that suits its width.
public sealed class AspectRatioImage : Component, IMeasured
{
    private Sprite? measured;

    private Sprite? Sprite => Get<Image>()?.Sprite;

    public Wish WishFor(Axis axis)
    {
        var size = Sprite?.Size ?? Vector2.Zero;
        var preferred = axis == Axis.Horizontal || size.X == 0 ? size.X : ((RectTransform)Transform).Size.X * size.Y / size.X;
        return new Wish(0, preferred);
    }

    protected override void Frame()
    {
        if (measured != Sprite) ((RectTransform)Transform).MarkLayout();
        measured = Sprite;
    }
}
