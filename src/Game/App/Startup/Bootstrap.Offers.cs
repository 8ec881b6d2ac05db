using Skirmish.Ui.Offers;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private void InitOfferControllers() => Publish(Get<IMetaActivityController>());
}
