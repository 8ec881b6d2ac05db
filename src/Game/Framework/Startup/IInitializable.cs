namespace Skirmish.Framework.Startup;

/// <summary>A service that is initialized after all <see cref="IBeforeInitializableAsync"/> steps have completed.</summary>
public interface IInitializable
{
    void Initialize();
}
