namespace Skirmish.Templates.Battle.Map;

/// <summary>Scrolls the dots of a <see cref="WorldLine"/> towards its end, in world units per second.</summary>
public sealed class DotScroller(float speed) : Component
{
    private WorldLine line = null!;

    protected override void OnCreated() => line = GetComponent<WorldLine>()!;

    protected override void OnUpdate() => line.DotOffset += speed * GameTime.Delta;
}
