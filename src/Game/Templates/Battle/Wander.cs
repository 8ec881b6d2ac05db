namespace Skirmish.Templates.Battle;

/// <summary>Scrolls the dots of a <see cref="WorldLine"/> towards its end, in world units per second.</summary>
public sealed class Wander(float speed) : Component
{
    private WorldLine line = null!;

    protected override void Created() => line = Get<WorldLine>()!;

    protected override void Frame() => line.Offset += speed * GameTime.Delta;
}
