/*
 * Switches the area image and its container separately, so a hidden image stays hidden when the
 * container is activated again.
 */
namespace Skirmish.Battle.Units.Views.Effects;

/// <summary>Shows the area of a unit's suppression aura.</summary>
public sealed class SuppressionView : Component
{
    public WorldImage radiusSprite = null!;
    public Particles? suppressionParticle;
    public SceneObject container = null!;

    public void Show() => radiusSprite.IsEnabled = true;

    public void Hide() => radiusSprite.IsEnabled = false;

    public void SetActive(bool isActive) => container.SetActive(isActive);

    /// <summary>
    /// The scale is the diameter: a radius of 3 gives 6.
    /// </summary>
    public void UpdateRadius(float radius) => radiusSprite.Transform.LocalScale = new Vector3(2 * radius);
}
