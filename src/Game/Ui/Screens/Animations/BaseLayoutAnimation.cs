namespace Skirmish.Ui.Screens.Animations;

/// <summary>Replaces the default fade of the <see cref="BaseLayout"/> on the same object.</summary>
public abstract class BaseLayoutAnimation : Component
{
    /// <summary>True from the end of the show animation to the end of the hide animation.</summary>
    public bool IsShowed { get; private set; }

    public async Task Show()
    {
        IsShowed = false;
        await ShowInternal();
        IsShowed = true;
    }

    public async Task Hide()
    {
        await HideInternal();
        IsShowed = false;
    }

    protected abstract Task ShowInternal();

    protected abstract Task HideInternal();

    protected Task SetActive(bool isActive)
    {
        Object.SetActive(isActive);
        return Task.CompletedTask;
    }
}
