using Skirmish.Framework.Serialization;

namespace Skirmish.Battle.Map.Levels;

/// Brings a boss into the level.
public interface IBossFactoryData : IJsonConvertable;
