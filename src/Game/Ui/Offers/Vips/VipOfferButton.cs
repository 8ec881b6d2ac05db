/*
 * Wraps a stateful view as a button: Initialize writes its text, and OfferButtonClicked passes on
 * the view's clicks.
 */
using System.Reactive;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Offers.Vips;

public sealed class VipOfferButton : Control
{
    public StatefulComponent view = null!;

    public IObservable<Unit> OfferButtonClicked => view.GetButton(ButtonRole.Info).OnClick;

    public void Initialize(Data data) => view.SetText(TextRole.Description, data.Description);

    public sealed record Data(string Description);
}
