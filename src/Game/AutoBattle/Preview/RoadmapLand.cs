namespace Skirmish.AutoBattle.Preview;

/// <summary>
/// The land along the road. Regions of ten levels follow each other in turn, and each is created when it first comes into view.
/// </summary>
public sealed class RoadmapLand : Component
{
    private const int LevelsPerRegion = 10;

    // How many camps can be seen behind and ahead of the current one.
    private const int VisibleBehind = 2, VisibleAhead = 5;

    public float campDistance = 1;

    /// <summary>Where the road is at a distance from the first camp. It repeats with each region.</summary>
    public Func<float, float> getRoadX = static _ => 0;

    /// <summary>One for each kind of region.</summary>
    public Func<Model>[] createRegions = [];

    private readonly Dictionary<int, SceneObject> regions = [];

    // Distances start here. Without it, they would lose precision in late levels.
    private int originLevel;

    /// <summary>Places the regions that can be seen from a level, and hides the others.</summary>
    public void ShowAround(int level)
    {
        originLevel = level - level % (LevelsPerRegion * createRegions.Length);
        var (first, last) = (GetRegion(level - VisibleBehind), GetRegion(level + VisibleAhead));
        foreach (var region in regions.Values) region.SetActive(false);
        for (var number = first; number <= last; number++)
        {
            // The road begins between two regions of the first kind.
            var isBeforeFirst = number < 0 && originLevel == 0;
            var region = GetOrCreate(isBeforeFirst ? number : (number + createRegions.Length) % createRegions.Length);
            region.Transform.LocalPosition = new Vector3(0, 0, -number * LevelsPerRegion * campDistance);
            region.SetActive(true);
        }
    }

    public Vector3 GetPosition(int level)
    {
        var distance = (level - originLevel) * campDistance;
        return new Vector3(getRoadX(distance), 0, -distance);
    }

    private int GetRegion(int level) => (int)Math.Floor((level - originLevel) / (double)LevelsPerRegion);

    private SceneObject GetOrCreate(int kind)
    {
        if (regions.TryGetValue(kind, out var region)) return region;
        var created = createRegions[Math.Max(kind, 0)]();
        Object.Has(created);
        return regions[kind] = created.Object;
    }
}
