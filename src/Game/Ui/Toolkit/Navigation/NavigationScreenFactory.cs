/*
 * Creates a screen by copying its template under a parent and returning the copy's screen
 * component.
 */
namespace Skirmish.Ui.Toolkit.Navigation;

public interface INavigationScreenFactory
{
    T CreateScreen<T>(T screenAsset, Transform parent) where T : class, IScreen;
}

/// <summary>Creates screens inactive; they activate when they are shown.</summary>
public sealed class NavigationScreenFactory : INavigationScreenFactory
{
    public T CreateScreen<T>(T screenAsset, Transform parent) where T : class, IScreen
    {
        var template = screenAsset.Transform.Object;
        // Switched off before the copy is made, so that the copy starts inactive too.
        template.SetActive(false);
        return template.Instantiate(parent.Object).GetComponent<T>()!;
    }
}
