namespace Skirmish.Battle.Map.Paths;

public static class AttackPathExtensions
{
    /// Whether no squad can follow it from one place to another.
    public static bool IsNullOrEmpty(this AttackPath path) => path is not { Path.Length: > 0, From: not null, To: not null };
}
