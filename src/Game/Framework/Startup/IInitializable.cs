namespace Skirmish.Framework.Startup;

/// Begins its work when all steps of the start are done.
public interface IInitializable
{
    void Initialize();
}
