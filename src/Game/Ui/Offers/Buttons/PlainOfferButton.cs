using Skirmish.Offers.Activities;
using Skirmish.Ui.Screens;

namespace Skirmish.Ui.Offers.Buttons;

/// <summary>An offer button whose picture and caption are fixed in its template.</summary>
public sealed class PlainOfferButton : OfferButton
{
    protected override void RenderInternal(IOfferActivity activity, CommonUiData commonUiData)
    {
    }
}
