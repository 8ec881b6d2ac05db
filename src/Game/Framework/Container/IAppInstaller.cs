namespace Skirmish.Framework.Container;

/// <summary>Registers the services of one feature.</summary>
public interface IAppInstaller
{
    void InstallBindings(IAppContainer container);
    void Reset() { }
    void InstallConfigs() { }
}
