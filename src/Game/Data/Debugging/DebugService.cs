/*
 * Puts change events on top of the saved debug switches. Setters write to the repository first and
 * then raise their event, so a handler that reads the state back sees the new value. The overlay
 * list and the console flag live only in memory and start empty and false with each instance.
 */
namespace Skirmish.Data.Debugging;

public sealed class DebugService(IDebugRepository debugRepository) : IDebugService
{
    private readonly List<string> overlayIds = [];

    public event Action<bool>? OnDebugStateChanged;
    public event Action<bool>? OnDebugOverlayStateChanged;
    public event Action<(string Id, bool IsActive)>? OnConcreteOverlayStateChanged;
    public event Action? OnDebugConsoleReady;

    public IReadOnlyList<string> OverlayIds => overlayIds;
    public bool IsEnabled => debugRepository.IsDebugMode;
    public bool IsDebugConsoleReady { get; private set; }

    public bool IsOverlayEnabled
    {
        get => debugRepository.IsOverlayEnabled;
        set
        {
            debugRepository.IsOverlayEnabled = value;
            OnDebugOverlayStateChanged?.Invoke(value);
        }
    }

    public void ChangeDebugState(bool isActive)
    {
        // Read before the write, since afterwards the old state could no longer be compared.
        var wasActive = debugRepository.IsDebugMode;
        debugRepository.IsDebugMode = isActive;
        if (isActive != wasActive) OnDebugStateChanged?.Invoke(isActive);
    }

    public void MarkDebugConsoleReady()
    {
        // Set before the event, so handlers see true. The event is not replayed: a late subscriber
        // must check the flag itself.
        IsDebugConsoleReady = true;
        OnDebugConsoleReady?.Invoke();
    }

    public bool IsConcreteOverlayEnabled(string id) => debugRepository.IsConcreteOverlayEnabled(id);

    public void ChangeOverlayState(string id, bool isActive)
    {
        debugRepository.ChangeOverlayState(id, isActive);
        OnConcreteOverlayStateChanged?.Invoke((id, isActive));
    }

    public void RegisterOverlay(string id)
    {
        // Repeated registration is ignored, and the ids keep the order in which they were first
        // added.
        if (!overlayIds.Contains(id)) overlayIds.Add(id);
    }
}
