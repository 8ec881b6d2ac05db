namespace Skirmish.AutoBattle;

/// <summary>A place for one unit, shown while the player chooses the squad.</summary>
public sealed class SpawnPointBehaviour : Component
{
    /// <summary>The mark of a free place.</summary>
    public Model view = null!;

    public void SetActiveView(bool isActive) => view.Object.SetActive(isActive);
}
