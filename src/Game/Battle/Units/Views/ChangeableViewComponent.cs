using Skirmish.Framework.Audio;

namespace Skirmish.Battle.Units.Views;

/// <summary>Switches an obstacle between its intact and destroyed looks.</summary>
public sealed class ChangeableViewComponent : Component
{
    public ChangeableViewData[] changeableViews = [];

    /// <summary>Logs an error and changes nothing if there is no look of that type.</summary>
    public void ChangeView(ChangeableViewType type, bool playSound, bool playParticles)
    {
        if (Array.Find(changeableViews, view => view.ChangeableViewType == type) is not { } entry)
        {
            Host.Current.Log.Error($"{Object.Path} has no {type} view.");
            return;
        }
        if (entry.IsDisableOtherView)
            SetActive(changeableViews.SelectMany(view => view.ViewToEnable.Concat(view.ViewToDisable)), false);
        SetActive(entry.ViewToEnable, true);
        SetActive(entry.ViewToDisable, false);
        foreach (var key in playSound ? entry.AudioKeys : []) key.Play();
        foreach (var particles in playParticles ? entry.ParticleSystems : []) particles.Play();
    }

    private static void SetActive(IEnumerable<SceneObject> objects, bool isActive)
    {
        foreach (var sceneObject in objects) sceneObject.SetActive(isActive);
    }
}
