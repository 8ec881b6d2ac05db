namespace Skirmish.Framework.Parameters;

/// <summary>
/// An optional argument passed to a service in a list. The service looks up the parameter types that it supports.
/// </summary>
public interface IParameter;
