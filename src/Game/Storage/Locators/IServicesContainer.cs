namespace Skirmish.Storage.Locators;

/// <summary>Service locator for objects that the DI container does not create, such as screens.</summary>
public interface IServicesContainer
{
    T Get<T>() where T : class;
    void Register(object service);
}
