/*
 * Keeps one counted icon per identifier and finds a slot for each new one. ApplyView creates the
 * icon on first use and raises its count; ClearView lowers the count and destroys the icon at
 * zero. ClearAll destroys the icons whatever their counts.
 */
namespace Skirmish.Battle.Units.Views.Effects;

/// <summary>Shows a unit's counted status icons, one per identifier, each in the first free slot.</summary>
public sealed class IconContainer : Component, IDisposable
{
    public SceneObject[] iconContainers = [];
    public IconView containerPrefab = Host.Current.Assets.Get<IconView>("Effects/StatusIcon.prefab");

    private readonly Dictionary<string, IconView> spawnedIcons = [];

    public bool CanApply(IconViewData data) => data.ActivationSprite != null;

    /// <summary>Shows nothing if all slots are taken.</summary>
    public void ApplyView(string identifier, IconViewData data)
    {
        if (!spawnedIcons.TryGetValue(identifier, out var icon))
        {
            // An application that finds no slot is not counted, so a ClearView for it has no
            // effect.
            if (Array.Find(iconContainers, IsFree) is not { } slot) return;
            icon = spawnedIcons[identifier] = containerPrefab.Instantiate(slot);
        }
        // Counted before rendering, because Render writes the count into the label.
        icon.AddCount();
        icon.Render(data.ActivationSprite);
    }

    public void ClearView(string identifier, IconViewData data)
    {
        if (!spawnedIcons.TryGetValue(identifier, out var icon)) return;
        icon.RemoveCount();
        if (icon.Count > 0) icon.Render(data.ActivationSprite);
        else if (spawnedIcons.Remove(identifier)) icon.Object.Destroy();
    }

    public void ClearAll()
    {
        foreach (var icon in spawnedIcons.Values)
            if (icon.IsAlive()) icon.Object.Destroy();
        spawnedIcons.Clear();
    }

    public void Dispose() => ClearAll();

    /// <summary>
    /// An icon that is being destroyed may still be a child, so it does not block its slot.
    /// </summary>
    private static bool IsFree(SceneObject slot) => slot.Children.All(child => child.IsPendingDestroy);
}
