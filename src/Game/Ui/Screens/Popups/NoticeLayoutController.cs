/*
 * Connects the notices to the navigation stack. The base class writes the texts on creation,
 * listens to the buttons from focus to blur, and pops the screen on a click. The connection notice
 * also reports each appearance to its observers.
 */
using System.Reactive.Subjects;
using Skirmish.Economy.InApp;
using Skirmish.Framework.Meta;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Shop.Payments;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Screens.Popups;

/// <summary>Closes the notice on any of its buttons while it is focused.</summary>
public abstract class NoticeLayoutController<TLayout>(ILocalizationManager localizationManager)
    : ScreenControllerAbstract<TLayout> where TLayout : NoticeLayout
{
    private IDisposable? clicks;

    protected ILocalizationManager Localization => localizationManager;

    public override void OnCreate() => Screen.Localize(localizationManager);

    /// <summary>
    /// Each focus subscribes anew and relies on OnBlur to end the previous subscription; with two
    /// of them alive, one click would pop two screens.
    /// </summary>
    public override void OnFocus() => clicks =
        Observable.Merge(Screen.BackButtonClicked, Screen.CloseButtonClicked, Screen.ContinueButtonClicked)
            .Subscribe(_ => Navigation.Pop());

    /// <summary>
    /// The field is null until the first focus.
    /// </summary>
    public override void OnBlur() => clicks?.Dispose();
}

public sealed class NoConnectionLayoutController(ILocalizationManager localizationManager)
    : NoticeLayoutController<NoConnectionLayout>(localizationManager), INoConnectionScreen, IObservable<PopupInfoAnalyticsData>
{
    /// <summary>
    /// Does not replay, so an observer must subscribe before the focus to get its event.
    /// </summary>
    private readonly Subject<PopupInfoAnalyticsData> popupSubject = new();

    public IDisposable Subscribe(IObserver<PopupInfoAnalyticsData> observer) => popupSubject.Subscribe(observer);

    public override void OnFocus()
    {
        // Keeps the button subscription, without which the notice could not be closed by its
        // buttons.
        base.OnFocus();
        popupSubject.OnNext(new PopupInfoAnalyticsData(PopupInfoAnalyticsData.NO_INTERNET,
            Localization.GetLocalizedString(NoConnectionLayout.HeaderKey),
            Localization.GetLocalizedString(NoConnectionLayout.DescriptionKey), LayoutType: null));
    }
}

public sealed class NoPurchaseLayoutController(ILocalizationManager localizationManager)
    : NoticeLayoutController<NoPurchaseLayout>(localizationManager), INoPurchaseScreen
{
    // The notice is the same for every reason.
    public void SetData(InAppPurchaseFail data)
    {
    }
}
