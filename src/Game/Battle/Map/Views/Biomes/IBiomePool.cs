namespace Skirmish.Battle.Map.Views.Biomes;

/// Scenery by chance; the same seed gives the same kind of thing.
public interface IBiomePool
{
    Transform GetRandomTileView(int seed);
    Transform GetRandomSmall(int seed);
    Transform GetRandomBig(int seed);
    Transform GetRandomProps(int seed);

    /// Takes back all that was handed out.
    void FreePools();
}
