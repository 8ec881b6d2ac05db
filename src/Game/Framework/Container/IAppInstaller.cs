namespace Skirmish.Framework.Container;

/// Registers the services of a part of the game.
public interface IAppInstaller
{
    void InstallBindings(IAppContainer container);
    void Reset() { }
    void InstallConfigs() { }
}
