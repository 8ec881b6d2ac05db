namespace Skirmish.LiveOps.Conditions;

public interface ITopLayoutSource
{
    /// <summary>Null while no screen is open.</summary>
    Type? TopLayoutType { get; }
}
