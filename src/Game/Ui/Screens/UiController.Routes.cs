using System.Reactive;
using Skirmish.Data.Events;
using Skirmish.Ui.Menu;

namespace Skirmish.Ui.Screens;

// The screens that the top panel, the bottom buttons and messages open.
public sealed partial class UiController
{
    private readonly Dictionary<MenuButtonType, Action> menuWindows = [];

    /// <summary>Connects a bottom button to its screen. A button without a screen stays locked.</summary>
    public void AddMenuWindow(MenuButtonType type, Action open)
    {
        menuWindows[type] = open;
        UpdateBottomButtons();
    }

    private void AddRoutes()
    {
        AddMenuWindow(MenuButtonType.Main, () =>
        {
            if (GetTopLayout() is not MainLayout) LoadLayout<MainLayout, Unit>(default);
        });
        TopPanel.SettingsButton.OnClick.Subscribe(_ => LoadLayout<SettingsLayout, Unit>(default)).AddTo(compositeDisposable);
        Host.Current.Broker.Receive<ShowCustomRateUsData>().Subscribe(data => ShowCustomRateUs(data).Forget())
            .AddTo(compositeDisposable);
    }

    // The sender waits for an answer, also if the popup never opens.
    private async Task ShowCustomRateUs(ShowCustomRateUsData data)
    {
        CustomRateUsLayout? popup = null;
        try { popup = await LoadLayoutAsync<CustomRateUsLayout, ShowCustomRateUsData>(data); }
        finally
        {
            if (popup == null) Host.Current.Broker.Publish(new CustomRateUsShown(0));
        }
    }
}
