using Skirmish.Framework.Serialization;

namespace Skirmish.Battle.Map.Levels;

/// <summary>Level data that spawns a boss.</summary>
public interface IBossFactoryData : IJsonConvertable;
