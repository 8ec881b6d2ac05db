using Skirmish.Framework.Serialization;

namespace Skirmish.Battle.Map.Levels;

/// What one enemy does in this level alone.
public interface IIndividualActionData : IJsonConvertable;
