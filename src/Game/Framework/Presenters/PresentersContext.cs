using Skirmish.Framework.Startup;

namespace Skirmish.Framework.Presenters;

/// Makes all presenters of the container known.
public sealed class PresentersContext(IPresentersService presentersService, IEnumerable<IPresenter> presenters) : IInitializable
{
    public void Initialize()
    {
        foreach (var presenter in presenters) presentersService.Register(presenter);
    }
}
