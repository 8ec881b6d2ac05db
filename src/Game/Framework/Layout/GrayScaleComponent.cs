namespace Skirmish.Framework.Layout;

/// <summary>Switches all images under an object between grayscale and colour.</summary>
public sealed class GrayScaleComponent : Component
{
    private const string PROPERTY_NAME = Tint.DesaturationKey;

    public SceneObject? parentRectTransform;

    /// <summary>Optional. Each image gets a copy, so restoring one group does not restore the others.</summary>
    public Material? grayscaleMaterial;

    private IReadOnlyList<Image> Images => (parentRectTransform ?? Object).FindAllInChildren<Image>();

    public void SetGrayscale()
    {
        foreach (var image in Images)
        {
            if (grayscaleMaterial != null) image.Material = grayscaleMaterial;
            image.OwnMaterial[PROPERTY_NAME] = 1;
        }
    }

    public void SetDefaultMaterial()
    {
        foreach (var image in Images)
            if (image.Material != null) image.OwnMaterial[PROPERTY_NAME] = 0;
    }
}
