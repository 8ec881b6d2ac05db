using Skirmish.Framework.Serialization;

namespace Skirmish.Battle.Map;

/// Brings a boss into the level.
public interface IBossFactoryData : IJsonConvertable;
