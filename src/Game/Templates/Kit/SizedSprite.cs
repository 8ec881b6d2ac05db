namespace Skirmish.Templates.Kit;

/// <summary>Renders an image's sprite on first activation, when its size is known. A sprite set from code is kept.</summary>
internal sealed class SizedSprite(Func<Vector2, Sprite> render) : Component
{
    protected override void OnEnabled()
    {
        var image = GetComponent<Image>()!;
        image.Sprite ??= render(image.Size);
    }
}
