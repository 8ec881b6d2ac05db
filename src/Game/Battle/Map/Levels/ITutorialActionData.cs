using Skirmish.Framework.Serialization;

namespace Skirmish.Battle.Map.Levels;

/// One step of what a level teaches.
public interface ITutorialActionData : IJsonConvertable;
