namespace Skirmish.Templates.Battle;

/// Has the dots of a line move on, so that it shows a direction.
public sealed class Wander(float speed) : Component
{
    private WorldLine line = null!;

    protected override void Created() => line = Get<WorldLine>()!;

    protected override void Frame() => line.Offset += speed * GameTime.Delta;
}
