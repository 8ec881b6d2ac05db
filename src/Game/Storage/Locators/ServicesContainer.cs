/*
 * Maps interface types to service instances; Register fills the map and Get reads it, so a service
 * must be registered before it is requested.
 */
namespace Skirmish.Storage.Locators;

public sealed class ServicesContainer : IServicesContainer
{
    private readonly Dictionary<Type, object> services = [];

    /// <summary>Registers the service under every interface it implements, replacing earlier registrations.</summary>
    public void Register(object service)
    {
        foreach (var type in service.GetType().GetInterfaces()) services[type] = service;
    }

    public T Get<T>() where T : class
    {
        // Register stores interface types only, so a class could never be found.
        if (!typeof(T).IsInterface) throw new ArgumentException("Don't try use implementation instead of interface!!!");
        return services.GetValueOrDefault(typeof(T)) as T
            ?? throw new KeyNotFoundException($"Register service typeof: {typeof(T).FullName}");
    }
}
