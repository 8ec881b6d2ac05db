namespace Skirmish.Framework.Ticking;

/// <summary>Invokes an action and ends in the same tick.</summary>
public struct OneTickCommand(Action command) : ITickable
{
    public bool IsEnded { get; private set; }

    public void Tick(float deltaTime)
    {
        command();
        IsEnded = true;
    }

    public void Reset() => IsEnded = false;
}
