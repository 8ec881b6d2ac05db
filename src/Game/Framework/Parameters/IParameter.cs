namespace Skirmish.Framework.Parameters;

/// One of the things that a caller may hand to a service in a list. The service looks up the kinds that it understands.
public interface IParameter;
