namespace Skirmish.Engine.Rendering;

/// Draws the world.
public sealed class WorldRenderer
{
    internal void StepParticles() { }
    internal void Draw() { }
}
