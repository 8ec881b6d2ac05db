using Skirmish.Framework.Serialization;

namespace Skirmish.Battle.Map;

/// One step of what a level teaches.
public interface ITutorialActionData : IJsonConvertable;
