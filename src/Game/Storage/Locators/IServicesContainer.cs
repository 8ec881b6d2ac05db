namespace Skirmish.Storage.Locators;

/// <summary>
/// Service locator for objects that the DI container does not create, such as screens. The startup fills it before the first
/// screen opens.
/// </summary>
public interface IServicesContainer
{
    T Get<T>() where T : class;
    void Register(object service);
}
