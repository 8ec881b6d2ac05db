namespace Skirmish.Arena;

/// <summary>Starts the arena and its due cycles, once a second.</summary>
public sealed class ArenaCycleEndController : IDisposable
{
    private readonly IArenaFacade arenaFacade;
    private readonly IDisposable timer;

    public ArenaCycleEndController(IArenaFacade arenaFacade)
    {
        this.arenaFacade = arenaFacade;
        timer = RealTime.Every(1).Subscribe(_ => TryStartNewCycles());
    }

    /// <summary>A failure is logged; the rest of the game does not depend on the arena.</summary>
    public void TryStartNewCycles() => Host.Current.Log.RunGuarded(() =>
    {
        if (arenaFacade.IsStarted) arenaFacade.TryStartCycles();
        if (arenaFacade.CanStart()) arenaFacade.Initialize().Forget();
    });

    public void Dispose() => timer.Dispose();
}
