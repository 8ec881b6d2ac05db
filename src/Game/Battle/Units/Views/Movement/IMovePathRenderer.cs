namespace Skirmish.Battle.Units.Views.Movement;

public interface IMovePathRenderer
{
    /// <summary><paramref name="currentPathIndex"/> is the index of the point that the unit is moving to.</summary>
    void Render(Vector3 position, IReadOnlyList<Vector3> path, int currentPathIndex);
}
