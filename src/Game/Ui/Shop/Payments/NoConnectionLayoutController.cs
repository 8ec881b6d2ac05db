/*
 * Localizes the no-connection screen when it is shown and emits an analytics event when it gains
 * focus.
 */
using System.Reactive.Subjects;
using Skirmish.Framework.Meta;
using Skirmish.Publisher.Languages;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Shop.Payments;

public sealed class NoConnectionLayoutController(ILocalizationManager texts)
    : NoticeScreenController<NoConnectionLayout>, INoConnectionScreen, IObservable<PopupInfoAnalyticsData>
{
    private readonly Subject<PopupInfoAnalyticsData> popupSubject = new();

    public override void OnShow() => Screen.Localize(texts);

    public override void OnFocus()
    {
        base.OnFocus();
        // Tied to focus rather than to showing, so regaining focus emits again. The subject does
        // not replay, so observers must subscribe beforehand.
        popupSubject.OnNext(new PopupInfoAnalyticsData(PopupInfoAnalyticsData.NO_INTERNET,
            texts.GetLocalizedString(NO_INTERNET_CONNECTION_HEADER), texts.GetLocalizedString(NO_INTERNET_CONNECTION_DESCRIPTION),
            null));
    }

    public IDisposable Subscribe(IObserver<PopupInfoAnalyticsData> observer) => popupSubject.Subscribe(observer);
}
