namespace Skirmish.Ui.Toolkit.Navigation.Screens;

/// <summary>Base of navigation views that only show their template and can be closed.</summary>
public abstract class HelpScreenAbstract : ScreenAbstract
{
    public Button closeButton = null!;

    protected override void OnCreated() => closeButton.OnClick.Subscribe(_ => Navigation.Pop()).UntilDestroyed(this);
}
