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

    /// <summary>
    /// Frees the pools for a level. Disposing the result frees them again, unless the next level has begun meanwhile: a replaced
    /// level is destroyed after its successor was built.
    /// </summary>
    IDisposable BeginLevel();
}
