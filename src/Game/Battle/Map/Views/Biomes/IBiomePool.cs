namespace Skirmish.Battle.Map.Views.Biomes;

/// <summary>Rents random scenery objects. The same seed selects the same template.</summary>
public interface IBiomePool
{
    Transform GetRandomTileView(int seed);
    Transform GetRandomSmall(int seed);
    Transform GetRandomBig(int seed);
    Transform GetRandomProps(int seed);

    /// <summary>Returns all rented objects to their pools.</summary>
    void FreePools();
}
