namespace Skirmish.AutoBattle.Simulation;

/// <summary>The five places of each squad: three in front, then two behind.</summary>
public static class SpawnPoints
{
    private static readonly Vector3[] player =
        [new(-3.7f, 0, 3.5f), new(0, 0, 3.5f), new(3.7f, 0, 3.5f), new(-1.85f, 0, 6.6f), new(1.85f, 0, 6.6f)];

    /// <param name="group">0 for the player.</param>
    public static IReadOnlyList<Vector3> Get(int group) =>
        group == 0 ? player : [.. player.Select(place => place with { Z = -place.Z })];
}
