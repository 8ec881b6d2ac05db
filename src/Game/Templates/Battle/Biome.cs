namespace Skirmish.Templates.Battle;

/// Brings its own light, air and water while it is there.
public sealed class Biome(Surroundings surroundings) : Component
{
    protected override void Enabled() => Host.Current.World.Surroundings = surroundings;
}
