/*
 * Colours a projectile's outline when ProjectileBehaviour emits that its gun has loaded it, and
 * clears the outline when the component is enabled.
 */
namespace Skirmish.Battle.Units.Projectiles;

/// <summary>Outlines a projectile once its gun has loaded it.</summary>
public sealed class ProjectileView : Component
{
    public ProjectileBehaviour projectileBehaviour = null!;
    public Model[] meshOutlines = null!;
    public Color outlineColor;

    protected override void OnCreated() => projectileBehaviour.Subscribe(_ => SetOutline(outlineColor)).UntilDestroyed(this);
    /// <summary>
    /// A pooled projectile would otherwise come back with its last outline.
    /// </summary>
    protected override void OnEnabled() => SetOutline(Color.Clear);

    private void SetOutline(Color color)
    {
        foreach (var mesh in meshOutlines) mesh.Look.OutlineColor = color;
    }
}
