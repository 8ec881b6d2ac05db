namespace Skirmish.Framework.Startup;

/// A step of the start, awaited before the next one begins and before anything is initialized.
public interface IBeforeInitializableAsync
{
    Task Initialize();
}
