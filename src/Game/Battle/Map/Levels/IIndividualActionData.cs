using Skirmish.Framework.Serialization;

namespace Skirmish.Battle.Map.Levels;

/// <summary>A scripted AI action for one enemy in one level.</summary>
public interface IIndividualActionData : IJsonConvertable;
