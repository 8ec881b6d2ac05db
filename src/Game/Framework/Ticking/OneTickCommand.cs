namespace Skirmish.Framework.Ticking;

/// Does one thing and is done.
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
