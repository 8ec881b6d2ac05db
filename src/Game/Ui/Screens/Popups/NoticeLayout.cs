/*
 * Defines notices whose texts are fixed by their class and whose buttons are exposed as click
 * streams. A subclass lists text roles with localization keys, and Localize writes them to the
 * view. The controller calls Localize on creation and decides what a click does.
 */
using System.Reactive;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Toolkit.Navigation.Screens;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Screens.Popups;

/// <summary>A notice on the navigation stack that has only buttons to close it.</summary>
public abstract class NoticeLayout : ScreenAbstract
{
    public StatefulComponent view = null!;

    /// <summary>
    /// The button is looked up at each access, so the view must be assigned by then.
    /// </summary>
    public IObservable<Unit> BackButtonClicked => view.GetButton(ButtonRole.Back).OnClick;
    public IObservable<Unit> CloseButtonClicked => view.GetButton(ButtonRole.Close).OnClick;
    public IObservable<Unit> ContinueButtonClicked => view.GetButton(ButtonRole.Continue).OnClick;

    /// <summary>
    /// Localize adds the continue button's text after these, so a ContinueText listed here would be
    /// overwritten.
    /// </summary>
    protected abstract IEnumerable<(TextRole Role, string Key)> Texts { get; }

    public void Localize(ILocalizationManager localizationManager)
    {
        foreach (var (role, key) in Texts.Append((TextRole.ContinueText, "button_continue")))
            view.SetText(role, localizationManager.GetLocalizedString(key));
    }
}

public sealed class NoConnectionLayout : NoticeLayout
{
    /// <summary>
    /// Shared with the controller, which reports the same two texts.
    /// </summary>
    public const string HeaderKey = "no_internet_connection_header", DescriptionKey = "no_internet_connection_description";

    protected override IEnumerable<(TextRole Role, string Key)> Texts =>
    [
        (TextRole.Header, HeaderKey),
        (TextRole.Header1, "no_internet_connection_description_header"),
        (TextRole.Description, DescriptionKey),
    ];
}

public sealed class NoPurchaseLayout : NoticeLayout
{
    protected override IEnumerable<(TextRole Role, string Key)> Texts =>
        [(TextRole.Header, "no_purchase_header"), (TextRole.Description, "no_purchase_description")];
}
