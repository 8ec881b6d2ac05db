namespace Skirmish.Storage.Locators;

/// <summary>
/// Service locator for objects that the DI container does not create, such as screens. It finds the services of the container
/// and those that were registered here after it was built.
/// </summary>
public interface IServicesContainer
{
    T Get<T>() where T : class;
    void Register(object service);
}
