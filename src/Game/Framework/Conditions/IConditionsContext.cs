namespace Skirmish.Framework.Conditions;

/// <summary>Keeps the container's condition processors registered with <see cref="IConditionsService"/> until disposed.</summary>
public interface IConditionsContext : IDisposable;
