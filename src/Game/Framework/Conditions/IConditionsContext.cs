namespace Skirmish.Framework.Conditions;

/// Holds the processors that the container makes in the conditions service.
public interface IConditionsContext : IDisposable;
