using Skirmish.Framework.Serialization;

namespace Skirmish.Data;

/// <summary>Describes what to grant. The reward processor registered for its exact type grants it.</summary>
public interface IReward : IJsonConvertable;
