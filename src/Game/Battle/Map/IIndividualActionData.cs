using Skirmish.Framework.Serialization;

namespace Skirmish.Battle.Map;

/// What one enemy does in this level alone.
public interface IIndividualActionData : IJsonConvertable;
