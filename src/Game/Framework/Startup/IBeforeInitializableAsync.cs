namespace Skirmish.Framework.Startup;

/// <summary>
/// An asynchronous start-up step. Steps are awaited one at a time, before any <see cref="IInitializable"/> runs.
/// </summary>
public interface IBeforeInitializableAsync
{
    Task Initialize();
}
