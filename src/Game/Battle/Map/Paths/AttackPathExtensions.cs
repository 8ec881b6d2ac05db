namespace Skirmish.Battle.Map.Paths;

public static class AttackPathExtensions
{
    /// <summary>True if the path has no hexes, no source or no target.</summary>
    public static bool IsNullOrEmpty(this AttackPath path) => path is not { Path.Length: > 0, From: not null, To: not null };
}
