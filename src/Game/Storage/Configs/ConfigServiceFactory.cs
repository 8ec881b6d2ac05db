/*
 * Creates a new configuration service per call, with the same converters.
 */
using Newtonsoft.Json;

namespace Skirmish.Storage.Configs;

public sealed class ConfigServiceFactory(params JsonConverter[] converters)
{
    public IConfigDataService Create() => new WrapperConfigDataService(converters);
}
