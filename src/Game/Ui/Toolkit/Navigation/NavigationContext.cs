namespace Skirmish.Ui.Toolkit.Navigation;

public interface INavigationContext : IDisposable;

/// <summary>Registers the screen controllers of a container scope with the navigation while the scope lives.</summary>
public sealed class NavigationContext : INavigationContext
{
    private readonly INavigation navigation;
    private readonly IEnumerable<IScreenController> controllers;

    public NavigationContext(IEnumerable<IScreenController> controllers, INavigation navigation)
    {
        this.controllers = controllers;
        this.navigation = navigation;
        foreach (var controller in controllers) navigation.RegisterScreenController(controller);
    }

    public void Dispose()
    {
        foreach (var controller in controllers) navigation.UnregisterScreenController(controller);
    }
}
