using Skirmish.Framework.Serialization;

namespace Skirmish.Battle.Map.Levels;

/// <summary>One step of a level's tutorial.</summary>
public interface ITutorialActionData : IJsonConvertable;
