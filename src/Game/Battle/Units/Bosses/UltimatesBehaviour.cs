/*
 * Polls the phases each frame while no ultimate is current, and otherwise only asks the current
 * one whether it has finished. Enabling the component resets this state and initializes the
 * phases, which has to happen before their CanStart is called.
 */
namespace Skirmish.Battle.Units.Bosses;

/// <summary>Starts the ultimates whose conditions are met, and ends the last one started when it has finished.</summary>
public sealed class UltimatesBehaviour : Component, IDisposable
{
    public IUltimate[] phases = [];

    private IUltimate? currentUltimate;
    private bool isDisposed;

    public void Dispose() => isDisposed = true;

    protected override void OnEnabled()
    {
        currentUltimate = null;
        isDisposed = false;
        foreach (var phase in phases) phase.Initialize();
    }

    protected override void OnUpdate()
    {
        if (isDisposed) return;
        if (currentUltimate == null) StartPhases();
        else if (currentUltimate.IsFinished())
        {
            // The phases are not polled again until the next frame, after this exit.
            currentUltimate.Exit();
            currentUltimate = null;
        }
    }

    private void StartPhases()
    {
        foreach (var phase in phases)
            if (phase.CanStart()) (currentUltimate = phase).Start();
    }
}
