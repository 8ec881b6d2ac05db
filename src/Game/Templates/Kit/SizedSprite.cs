namespace Skirmish.Templates.Kit;

/// <summary>Renders an image's sprite on first activation, when its size is known. A sprite set from code is kept.</summary>
/// <param name="render">Gets the image's size, and how much <see cref="Enlargement"/> scales it.</param>
internal sealed class SizedSprite(Func<Vector2, float, Sprite> render) : Component
{
    protected override void OnEnabled()
    {
        var image = GetComponent<Image>()!;
        if (image.Sprite != null) return;
        var scale = 1f;
        for (var part = Object; part != null; part = part.Parent) scale *= part.GetComponent<Enlargement>()?.Scale ?? 1;
        image.Sprite = render(image.Size, scale);
    }
}

/// <summary>Marks a part that a wide window draws larger, so that the pictures in it get more pixels.</summary>
internal sealed class Enlargement(float scale) : Component
{
    public float Scale => scale;
}
