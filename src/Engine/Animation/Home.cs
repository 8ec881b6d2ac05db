using Skirmish.Engine.Canvas;

namespace Skirmish.Engine.Animation;

/// Knows where an object belongs and how large it is while motions play with it, however they overlap or break off.
internal sealed class Home : Component
{
    private Vector3 place, shownPlace, scale, shownScale;

    private Vector3 Place
    {
        get => Transform is RectTransform rect ? new Vector3(rect.AnchoredPosition, 0) : Transform.LocalPosition;
        set
        {
            if (Transform is RectTransform rect) rect.AnchoredPosition = new Vector2(value.X, value.Y);
            else Transform.LocalPosition = value;
        }
    }

    public static Home Of(Transform thing) => thing.Object.Get<Home>() ?? thing.Object.Add(new Home());

    /// Shows the object that far away from its place.
    public void Shift(Vector3 distance)
    {
        // Whoever has put it elsewhere meanwhile has given it a new home.
        if (Place != shownPlace) place = Place;
        Place = place + distance;
        shownPlace = Place;
    }

    /// Shows the object that much larger than it is.
    public void Swell(float factor)
    {
        if (Transform.LocalScale != shownScale) scale = Transform.LocalScale;
        Transform.LocalScale = shownScale = scale * factor;
    }
}
