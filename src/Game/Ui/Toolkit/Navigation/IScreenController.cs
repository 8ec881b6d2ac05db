namespace Skirmish.Ui.Toolkit.Navigation;

/// <summary>Controls one type of view and represents it in the navigation. Bind it in the container as this type.</summary>
public interface IScreenController : IScreen
{
    Type ScreenType { get; }
    IScreen ScreenView { get; }

    void SetScreen(IScreen screen);
}

public interface IScreenController<TScreen> : IScreenController where TScreen : Component, IScreen
{
    TScreen Screen { get; }

    Type IScreenController.ScreenType => typeof(TScreen);
    IScreen IScreenController.ScreenView => Screen;

    void SetScreen(TScreen screen);

    void IScreenController.SetScreen(IScreen screen) => SetScreen(screen as TScreen
        ?? throw new InvalidOperationException($"Screen {screen.GetType()} is not {typeof(TScreen)}"));
}
