namespace Skirmish.AutoBattle;

/// <summary>A place for one unit, shown while the player chooses the squad.</summary>
public sealed class SpawnPointBehaviour : Component
{
    /// <summary>The mark of a free place.</summary>
    public Model view = null!;

    public Model plate = null!;

    /// <summary>The ring around the place where the player would drop a unit.</summary>
    public Model dropMark = null!;

    /// <summary>Whether the pointer is over the unit on the place.</summary>
    public bool IsHovered { set => plate.Look.Flash = value ? 0.25f : 0; }

    public bool IsDropTarget { set => dropMark.Object.SetActive(value); }

    public void SetActiveView(bool isActive) => view.Object.SetActive(isActive);
}
