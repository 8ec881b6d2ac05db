/*
 * Fills one ability row from its view data and turns clicks on its optional button into a stream.
 */
using System.Reactive.Disposables;
using Skirmish.Publisher;
using Skirmish.Ui.Screens.Units;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Offers.Popups;

/// <summary>One ability of a unit on offer. As a stream, it emits the clicks of its button.</summary>
public sealed class UnitAbilityBehaviour : Control, IObservable<System.Reactive.Unit>
{
    public Button? button;
    public Label nameText = null!;
    public Label? descriptionText, maxLevelText;
    public Image iconImage = null!, frameImage = null!;

    public void Render(UnitViewAbilityData data)
    {
        nameText.Text = data.Name;
        iconImage.Sprite = data.Icon;
        frameImage.Color = data.FrameColor;
        // The description and maximum level labels are optional, and a row without them skips
        // these assignments.
        descriptionText?.Text = data.Description;
        maxLevelText?.Text = TarnWrapper.LocalizationManager.GetLocalizedString(MAX_LEVEL);
    }

    /// <summary>
    /// Without a button the observer receives nothing, not even completion, and the caller still
    /// gets a disposable.
    /// </summary>
    public IDisposable Subscribe(IObserver<System.Reactive.Unit> observer) =>
        button?.OnClick.Select(_ => System.Reactive.Unit.Default).Subscribe(observer) ?? Disposable.Empty;
}
