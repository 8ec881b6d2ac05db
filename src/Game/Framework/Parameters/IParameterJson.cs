using Skirmish.Framework.Serialization;

namespace Skirmish.Framework.Parameters;

/// A parameter that can be stored.
public interface IParameterJson : IParameter, IJsonConvertable;
