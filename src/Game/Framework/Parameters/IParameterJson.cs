using Skirmish.Framework.Serialization;

namespace Skirmish.Framework.Parameters;

/// <summary>A parameter that can be serialized to JSON.</summary>
public interface IParameterJson : IParameter, IJsonConvertable;
