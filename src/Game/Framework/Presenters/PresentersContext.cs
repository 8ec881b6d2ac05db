/*
 * Passes each injected presenter to the service when Initialize runs, so showing one of them by
 * type has to wait until then.
 */
using Skirmish.Framework.Startup;

namespace Skirmish.Framework.Presenters;

/// <summary>Registers the container's presenters with <see cref="IPresentersService"/>.</summary>
public sealed class PresentersContext(IPresentersService presentersService, IEnumerable<IPresenter> presenters) : IInitializable
{
    public void Initialize()
    {
        foreach (var presenter in presenters) presentersService.Register(presenter);
    }
}
