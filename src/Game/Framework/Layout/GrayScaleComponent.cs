namespace Skirmish.Framework.Layout;

/// Takes the colours from all images below an object, and gives them back.
public sealed class GrayScaleComponent : Component
{
    private const string PROPERTY_NAME = Tint.Luminance;

    public SceneObject? parentRectTransform;

    public void SetGrayscale() => Set(1);
    public void SetDefaultMaterial() => Set(0);

    private void Set(float grey)
    {
        foreach (var image in (parentRectTransform ?? Object).FindAll<Image>()) image.OwnMaterial[PROPERTY_NAME] = grey;
    }
}
