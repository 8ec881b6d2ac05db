namespace Skirmish.Storage.Locators;

/// The game-wide services by their interfaces, for screens and others that are not made by the container.
public interface IServicesContainer
{
    T Get<T>() where T : class;
    void Register(object service);
}
